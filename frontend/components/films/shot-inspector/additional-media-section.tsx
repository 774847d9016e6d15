/*
 * Shows the pictures attached to a shot as production board or poster frame, one block for each
 * role, with buttons to add, approve and remove. The section gathers the asset ids of both roles
 * and asks the page to resolve them. The page hands the results back through `resolvedMedia`,
 * where each block looks its pictures up by asset id. Nothing is stored here: what a button does
 * reaches the screen through a changed `shot`.
 */
import { useEffect } from 'react'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { Shot, ShotMediaRole } from '@/frontend/lib/films/shots/shot'
import type { ResolvedMedia } from '@/frontend/lib/films/takes/media-asset-view'
import { usableMedia } from '@/frontend/lib/films/takes/representative-media'
import { shotMediaRoleLabel } from '@/frontend/lib/films/takes/take-kinds'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'

/**
 * Sets the order of the blocks, and through `as const` also the type of role that a block accepts.
 */
const roles = ['production_board', 'poster_frame'] as const

interface AdditionalMediaProps {
  shot: Shot
  resolvedMedia: ResolvedMedia
  ensureResolvedMedia: (mediaAssetId: string) => void
  /**
   * Approving and removing take the id of the shot's own media entry, while resolving takes the id
   * of the asset behind it. The two must not be swapped.
   */
  onApproveMedia: (shotMediaId: string) => void
  onRemoveMedia: (shotMediaId: string) => void
  onAttachRole: (role: ShotMediaRole) => void
}

/** Pictures around a shot that are no takes of it. */
export function AdditionalMediaSection({ shot, ensureResolvedMedia, ...actions }: AdditionalMediaProps) {
  // Joined into one string so that the effect compares contents: two assets give 'a,b' on each
  // render, where a new array would run the effect every time.
  const assetIds = roles
    .flatMap((role) => usableMedia(shot, role).map((media) => media.media_asset_id))
    .join()
  useEffect(() => {
    // With no pictures the string is empty, and splitting it still yields one empty id, which the
    // check drops. After a change every id is asked for again, not just the new one.
    for (const id of assetIds.split(',')) if (id) ensureResolvedMedia(id)
  }, [assetIds, ensureResolvedMedia])
  return roles.map((role) => <MediaOfRole key={role} role={role} shot={shot} {...actions} />)
}

function MediaOfRole({
  role,
  shot,
  resolvedMedia,
  onApproveMedia,
  onRemoveMedia,
  onAttachRole,
}: Omit<AdditionalMediaProps, 'ensureResolvedMedia'> & { role: (typeof roles)[number] }) {
  const { copy, language } = useLanguage()
  const label = copy(shotMediaRoleLabel(role))
  const attached = usableMedia(shot, role)
  return (
    <section aria-label={label} className="flex flex-col gap-2">
      <header className="flex items-center justify-between gap-3">
        <h4 className="text-ui-12 font-medium text-ink-2">{label}</h4>
        <StudioButton size="sm" onClick={() => onAttachRole(role)}>
          {copy('Add')}
        </StudioButton>
      </header>
      {attached.length === 0 && <p className="text-ui-12 text-ink-2">{copy('None yet.')}</p>}
      <ul className="grid grid-cols-[repeat(auto-fill,minmax(9rem,1fr))] gap-3 empty:hidden">
        {attached.map(({ id, media_asset_id, status }) => {
          // Undefined until the asset is resolved, and the frame then gets no source. An image
          // shows its own address, anything else its poster.
          const view = resolvedMedia[media_asset_id]
          const isApproved = status === 'approved'
          return (
            <li key={id} className="flex min-w-0 flex-col gap-1.5">
              <MediaFrame
                src={view?.type === 'image' ? view.url : view?.poster}
                alt={label}
                forced={view?.unavailable ? 'failed' : undefined}
                sizes="160px"
                rounded="none"
                className="rounded-control"
              />
              <div className="flex flex-wrap gap-1">
                <StudioButton size="sm" disabled={isApproved} onClick={() => onApproveMedia(id)}>
                  {isApproved ? copy('Approved') : copy('Approve')}
                </StudioButton>
                <StudioButton
                  variant="ghost"
                  size="sm"
                  aria-label={copy('Remove {0}', labelWithinSentence(label, language))}
                  onClick={() => onRemoveMedia(id)}
                >
                  {copy('Remove')}
                </StudioButton>
              </div>
            </li>
          )
        })}
      </ul>
    </section>
  )
}
