/*
 * Draws an entity's header strip and connects its controls to the callbacks it is given. The
 * portrait and the menu share one function for viewing the picture. Uploads start in the menu and
 * run through a hidden file input, while generating a picture mounts a separate dialog. The entity
 * itself is not changed here: new pictures, focal points and deletions are left to the callbacks.
 */
import { ChevronLeft } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { lazyScreen } from '@/frontend/components/route-switch/lazy-screen'
import { ActionCluster } from '@/frontend/components/ui/action-cluster'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import type { FocalPoint } from '@/frontend/lib/entities/entity-records'
import { onboardingTargets } from '@/frontend/lib/guides/onboarding-targets'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { versionedProxyMediaUrl } from '@/frontend/lib/media/media-versions'
import { useFileUpload } from '@/frontend/lib/media/use-file-upload'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { EntityHeaderMenu } from './entity-header-menu'
import { EntityPortrait } from './entity-portrait'
import { EntityTypeIcon } from './entity-type-icon'

/**
 * Imported dynamically, as the dialog is first rendered after someone asks for a generated
 * picture.
 */
const ProfileGeneration = lazyScreen(() => import('./profile-generation'), 'ProfileGeneration', '')

/** The record itself: from its other fields a new profile picture learns what it is to show. */
export interface EntityHeaderEntity {
  id: string
  name: string
  profile_image?: string | null
  focal_point?: FocalPoint | null
  /**
   * Goes into the picture's versioned address along with the entity's type and id.
   */
  updated_at?: string
}

/** What a viewer needs to show the profile picture, and to choose what of it stays visible. */
export interface ProfileImagePreview {
  url: string
  isProfileImage: true
  /**
   * The point as it was when the viewer was opened. Later changes go out through the callback and
   * do not alter this object.
   */
  currentFocalPoint?: FocalPoint | null
  onFocalPointChange?: (point: FocalPoint) => void
}

export interface EntityHeaderProps {
  entity: EntityHeaderEntity
  entityType: string
  /**
   * When left out, `params.id` takes its place; a given value wins.
   */
  universeId?: string
  /** The ids of the address: `id` is the universe's. */
  params?: { id?: string; projectId?: string }
  /** What stands beside the name, as a rule `EntityTagChip`s. */
  badge?: ReactNode
  backHref?: string
  /** Names the page behind `backHref`, in English. */
  backLabel?: string
  tabBar?: ReactNode
  /**
   * This and `isUploading` both mark the portrait as busy, but only `isUploading` is also passed
   * to the menu.
   */
  isGenerating?: boolean
  isUploading?: boolean
  isRefreshing?: boolean
  /**
   * Removes just the menu. The file input stays rendered as long as there is an `onUploadProfile`.
   */
  showActions?: boolean
  /**
   * Without the portrait the picture can still be passed to the menu for viewing.
   */
  showImage?: boolean
  /** Without a callback its control is missing. */
  onImagePreview?: (preview: ProfileImagePreview) => void
  /**
   * Travels inside the preview, so without `onImagePreview` it is not used.
   */
  onFocalPointChange?: (point: FocalPoint) => void
  /**
   * Must be present for the dialog to be rendered at all, and is handed to it as `onGenerated`.
   */
  onGenerateProfile?: (url: string) => void | Promise<void>
  /**
   * Its presence decides both on the menu's upload action and on the hidden input, which need each
   * other.
   */
  onUploadProfile?: (file: File) => void
  onBrowseProfile?: () => void
  onRefresh?: () => void
  onDelete?: () => void
  className?: string
}

/** The strip on top of an entity's page: who or what it is, its tabs, and what can be done with it. */
export function EntityHeader({
  entity,
  entityType,
  params,
  universeId = params?.id,
  badge,
  backHref,
  backLabel,
  tabBar,
  isGenerating = false,
  isUploading = false,
  isRefreshing = false,
  showActions = true,
  showImage = true,
  className,
  ...on
}: EntityHeaderProps) {
  // Counts the requests for a dialog. At 0 none is mounted; the third request gives a key ending
  // in 3, which makes React mount a fresh one.
  const [generations, setGenerations] = useState(0)
  // Runs even without `onUploadProfile`, as hooks must. In that case neither the input nor its
  // trigger is handed out, so the missing callback is not reached.
  const { triggerFileSelect, inputProps } = useFileUpload({
    accept: 'image/*',
    onFileSelect: on.onUploadProfile,
  })
  const { id, name, profile_image: profileImage, focal_point: focalPoint, updated_at: updatedAt } = entity
  const picture = versionedProxyMediaUrl(profileImage, { entityType, entityId: id, updatedAt })
  const { onImagePreview, onFocalPointChange } = on
  // Exists only with both a picture and someone to show it. The portrait and the menu otherwise
  // both receive undefined, so they agree on whether there is anything to open.
  const view =
    picture && onImagePreview
      ? () =>
          onImagePreview({
            url: picture,
            isProfileImage: true,
            currentFocalPoint: focalPoint,
            onFocalPointChange,
          })
      : undefined

  // Below `sm` the row wraps: the tabs are ordered last at full width and so drop to a line of
  // their own. From `sm` up everything shares one row, and the tabs grow into the space that is
  // left.
  return (
    <header
      data-onboarding-target={onboardingTargets.pageHeader}
      className={cn('@container border-b border-hairline', className)}
    >
      <div className="flex items-center gap-x-2.5 max-sm:flex-wrap sm:h-13">
        {backHref && <BackLink href={backHref} label={backLabel} />}
        {showImage && (
          <EntityPortrait
            name={name}
            picture={picture}
            focalPoint={focalPoint}
            isBusy={isGenerating || isUploading}
            onOpen={view}
          />
        )}
        <div className="flex min-w-24 shrink-999 items-center gap-2 max-sm:h-13 max-sm:grow">
          {typesWithIcon.has(entityType) && (
            <EntityTypeIcon type={entityType} className="shrink-0 text-ink-2" />
          )}
          <h1 title={name} className="truncate text-ui-15">
            {name}
          </h1>
        </div>
        {badge && <div className="flex min-w-0 items-center gap-1.5 max-lg:hidden">{badge}</div>}
        <div
          data-onboarding-target={onboardingTargets.entityTabs}
          className="min-w-0 max-sm:order-last max-sm:h-11 max-sm:w-full sm:h-full sm:grow"
        >
          {tabBar}
        </div>
        {showActions && (
          <ActionCluster data-onboarding-target={onboardingTargets.pageActions} className="shrink-0">
            <EntityHeaderMenu
              entityType={entityType}
              entityName={name}
              profileImage={profileImage}
              isUploading={isUploading}
              isRefreshing={isRefreshing}
              onView={view}
              onBrowse={on.onBrowseProfile}
              onUpload={on.onUploadProfile && triggerFileSelect}
              onGenerate={on.onGenerateProfile && (() => setGenerations((count) => count + 1))}
              onRefresh={on.onRefresh}
              onDelete={on.onDelete}
            />
          </ActionCluster>
        )}
      </div>
      {on.onUploadProfile && <input {...inputProps} />}
      {generations > 0 && on.onGenerateProfile && (
        <ProfileGeneration
          // Each time a dialog of its own: the last one moves out by itself, and what it asked for still arrives.
          key={`${id} ${generations}`}
          entity={entity}
          entityType={entityType}
          universeId={universeId}
          projectId={params?.projectId}
          onGenerated={on.onGenerateProfile}
        />
      )}
    </header>
  )
}

/** The names of universes and scenes stand alone. */
const typesWithIcon = new Set(['character', 'place', 'item', 'movie', 'book'])

/**
 * The link holds nothing but an icon, so the same words serve as its tooltip and its accessible
 * name.
 */
function BackLink({ href, label }: { href: string; label?: string }) {
  const copy = useStudioCopy()
  // The label is translated by itself before it goes into the translated sentence. Without one the
  // wording stays general.
  const name = label ? copy('Back to {0}', copy(label)) : copy('Go back')
  return (
    <Tooltip label={name}>
      <Link
        href={href}
        aria-label={name}
        className={studioButtonVariants({
          variant: 'ghost',
          size: 'sm',
          iconOnly: true,
          className: 'size-8',
        })}
      >
        <ChevronLeft aria-hidden />
      </Link>
    </Tooltip>
  )
}

/** Holds the header's place while the entity loads. */
export function EntityHeaderSkeleton() {
  // From `sm` up the height equals that of the real header row, so the page below does not jump
  // when the entity arrives. The five widths stand for tabs, and as that list is fixed, the index
  // will do as key.
  return (
    <div aria-hidden className="flex h-13 items-center gap-2.5 border-b border-hairline">
      <Skeleton className="size-8 rounded-full" />
      <Skeleton className="size-8 rounded-full max-sm:hidden" />
      <Skeleton className="size-4" />
      <Skeleton className="h-4 w-28 sm:w-36" />
      <Skeleton className="h-5 w-28 rounded-full max-lg:hidden" />
      <div className="flex min-w-0 grow gap-2 overflow-hidden max-sm:hidden">
        {[72, 36, 36, 36, 36].map((width, index) => (
          <Skeleton key={index} style={{ width }} className="h-8 shrink-0 rounded-full" />
        ))}
      </div>
      <Skeleton className="size-7 max-sm:ml-auto" />
      <Skeleton className="size-7" />
    </div>
  )
}
