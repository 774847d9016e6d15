/*
 * Lays out the account part of the settings: photo, name, email and deletion. It keeps no state of
 * its own; values come in as props, and each action goes back to the caller through a callback. A
 * chosen file passes from the hidden input through takeFile to onChoosePhoto.
 */
import { type ChangeEvent, useRef } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import { AccountPhoto } from './account-photo'
import { SettingsRow, SettingsSection } from './settings-section'

export function AccountSection({
  name,
  email,
  photo,
  hasCustomPhoto,
  isPhotoBusy,
  focalPoint,
  onOpenPhoto,
  onChoosePhoto,
  onResetPhoto,
  onDelete,
}: {
  name: string
  email: string
  /** Its address; empty without one. */
  photo: string
  /**
   * Switches the upload button's label to "Replace photo" and adds the button that returns to the
   * Google photo.
   */
  hasCustomPhoto: boolean
  /**
   * Blocks the photo, the upload and the reset together, so photo changes can't overlap. Deletion
   * stays available.
   */
  isPhotoBusy: boolean
  focalPoint: FocalPoint | null | undefined
  onOpenPhoto: () => void
  onChoosePhoto: (file: File) => void
  onResetPhoto: () => void
  /**
   * Called straight from the button; nothing here asks for confirmation first.
   */
  onDelete: () => void
}) {
  const copy = useStudioCopy()
  // The file input is hidden, so the visible button opens it by calling click on this ref.
  const chooser = useRef<HTMLInputElement>(null)
  const takeFile = ({ target }: ChangeEvent<HTMLInputElement>) => {
    // Must be read before the value is cleared, since clearing also empties the file list. Only
    // the first file counts.
    const file = target.files?.[0]
    // Otherwise the same file couldn't be chosen again.
    target.value = ''
    // A selection that ends up empty gives no file, and the caller isn't told.
    if (file) onChoosePhoto(file)
  }
  // The rows for name and email are left out when their text is empty.
  return (
    <SettingsSection id="account" title={copy('Account')} blurb="Your photo, name and email.">
      <SettingsRow
        title={copy('Photo')}
        hint="Defaults to your Google photo. Upload one to use here instead."
      >
        <AccountPhoto
          address={photo}
          name={name}
          focalPoint={focalPoint}
          isBusy={isPhotoBusy}
          onOpen={onOpenPhoto}
        />
        <input
          ref={chooser}
          type="file"
          hidden
          aria-label={copy('Choose a photo')}
          accept="image/png,image/jpeg,image/jpg,image/webp,image/gif"
          onChange={takeFile}
        />
        <StudioButton size="sm" disabled={isPhotoBusy} onClick={() => chooser.current?.click()}>
          {hasCustomPhoto ? copy('Replace photo') : copy('Upload photo')}
        </StudioButton>
        {hasCustomPhoto && (
          <StudioButton size="sm" variant="ghost" disabled={isPhotoBusy} onClick={onResetPhoto}>
            {copy('Use Google photo')}
          </StudioButton>
        )}
      </SettingsRow>
      {name && <SettingsRow title={copy('Name')}>{name}</SettingsRow>}
      {email && <SettingsRow title={copy('Email')}>{email}</SettingsRow>}
      <SettingsRow
        title={copy('Delete account')}
        hint="Permanently removes your account and everything in it. This can’t be undone."
      >
        <StudioButton size="sm" variant="danger" onClick={onDelete}>
          {copy('Delete account…')}
        </StudioButton>
      </SettingsRow>
    </SettingsSection>
  )
}
