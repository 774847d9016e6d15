/*
 * Builds the top of an entity's page in one of two forms, a bar with tabs or a banner, from a
 * single set of props that both share. Which callbacks the page passes decides what is offered:
 * they go to the menu, and the workflow and the factory are published as workspace actions too.
 * The header itself holds little state, only whether the workflow canvas has been opened and how
 * often a new profile picture was asked for. The file input and both dialogs are rendered beside
 * the bar or banner rather than in the menu, so they don't depend on the menu staying open. A
 * skeleton for each of the two forms stands in until the entity is there.
 */
import { type ReactNode, useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { versionedProxyMediaUrl } from '@/frontend/lib/media/media-versions'
import { isPictureFile } from '@/frontend/lib/media/upload-rules'
import { useFileUpload } from '@/frontend/lib/media/use-file-upload'
import {
  usePublishWorkspaceActions,
  type WorkspaceAction,
} from '@/frontend/lib/ravo/workspace-selection/workspace-actions'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { cn } from '@/frontend/lib/styling/cn'
import { findWorkflowScope } from '@/frontend/lib/workflows/workflow-scope'
import { EntityHeaderBanner } from './entity-header-banner'
import { EntityHeaderBar, type EntityHeaderFormProps } from './entity-header-bar'
import { EntityHeaderMenu } from './entity-header-menu'
import { HeaderBackLink } from './header-back-link'

/**
 * Both dialogs are imported dynamically, and rendered only once somebody asks for them.
 */
const WorkflowCanvasModal = lazyScreen(
  () => import('@/frontend/components/workflows/workflow-canvas-modal'),
  'WorkflowCanvasModal',
  '',
)
const ProfileGeneration = lazyScreen(() => import('./profile-generation'), 'ProfileGeneration', '')

/** The record itself: from its other fields a new profile picture learns what it is to show. */
export interface EntityHeaderEntity {
  id: string
  name: string
  profile_image?: string | null
  /**
   * Percentages of the picture's width and height, as the portrait uses them for
   * `object-position`.
   */
  focal_point?: FocalPoint | null
  updated_at?: string
}

/** What a viewer needs to show the profile picture, and to choose what of it stays visible. */
export interface ProfileImagePreview {
  url: string
  isProfileImage: true
  currentFocalPoint?: FocalPoint | null
  onFocalPointChange?: (point: FocalPoint) => void
}

export interface EntityHeaderProps {
  entity: EntityHeaderEntity
  entityType: string
  /**
   * Falls back to `params.id`, so a page with the universe in its address can leave it out.
   */
  universeId?: string
  /** The ids of the address: `id` is the universe's. */
  params?: { id?: string; projectId?: string }
  /** What stands beside the name, as a rule `EntityTagChip`s. */
  badge?: ReactNode
  backHref?: string
  /** Names the page behind `backHref`, in English. */
  backLabel?: string
  /** Without it, the header is a banner of the profile picture. */
  tabBar?: ReactNode
  isGenerating?: boolean
  isUploading?: boolean
  isRefreshing?: boolean
  showActions?: boolean
  /**
   * The bar is told by this flag to leave the picture out, while the banner gets an empty
   * `picture` instead.
   */
  showImage?: boolean
  /** Without a callback its control is missing. */
  onImagePreview?: (preview: ProfileImagePreview) => void
  /**
   * Handed on to the viewer inside the preview, so it has no effect without `onImagePreview`.
   */
  onFocalPointChange?: (point: FocalPoint) => void
  onGenerateProfile?: (url: string) => void | Promise<void>
  /**
   * Gets picture files only; for others the header shows an error and doesn't call it.
   */
  onUploadProfile?: (file: File) => void
  onBrowseProfile?: () => void
  /** For those who may have whole productions made. */
  onOpenFactory?: () => void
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
  const copy = useStudioCopy()
  // Zero means that no generation was asked for, so nothing is mounted. The count goes into the
  // dialog's key: a second request turns `p 1` into `p 2`, and React mounts a fresh dialog instead
  // of reusing the first with its state.
  const [generations, setGenerations] = useState(0)
  // Undefined until the canvas is first opened, which keeps it from being mounted at all. Closing
  // sets `closed` rather than undefined, so the modal stays mounted and learns through `isOpen`
  // that it is to close.
  const [workflow, setWorkflow] = useState<'open' | 'closed'>()
  // Without a scope there is no `onOpenWorkflow`, and with it the menu's callback, the published
  // action and the modal all fall away together.
  const workflowScope = findWorkflowScope({ entityId: entity.id, entityType, universeId, params })
  const onOpenWorkflow = workflowScope && (() => setWorkflow('open'))
  // Gives a list of one action or none, so that the caller can spread it without a check.
  // `showActions={false}` empties it even where there is a callback, which keeps the published
  // actions in step with the hidden menu.
  const goTo = (id: string, label: string, description: string, run?: () => void): WorkspaceAction[] =>
    run && showActions ? [{ id, label, category: 'Go to', description, run }] : []
  usePublishWorkspaceActions([
    ...goTo('page.workflow', copy('Workflow'), copy('Open workflow canvas'), onOpenWorkflow),
    ...goTo('page.factory', copy('Factory'), copy('Open production factory'), on.onOpenFactory),
  ])
  // `triggerFileSelect` works through the input that gets `inputProps`. Both the menu row and that
  // input depend on `onUploadProfile`, so neither appears without the other.
  const { triggerFileSelect, inputProps } = useFileUpload({
    accept: 'image/*',
    onFileSelect: (file) => {
      // The system's file chooser offers all files, if asked.
      if (isPictureFile(file)) on.onUploadProfile?.(file)
      else toast.error(copy('Please choose an image file'))
    },
  })
  const { id, name, profile_image: profileImage, focal_point: focalPoint, updated_at: updatedAt } = entity
  // The address depends on `updated_at` as well as on the image, so pass the record's current one
  // after a change.
  const picture = versionedProxyMediaUrl(profileImage, { entityType, entityId: id, updatedAt })
  const { onImagePreview, onFocalPointChange } = on
  // Stays undefined unless there is both a picture and somebody to show it. The menu and the bar
  // get the same value, so they agree on whether the picture can be viewed.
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

  // What the bar and the banner have in common. The look of the back link and the menu follows
  // `tabBar`, because without tabs they lie on the picture and need the tone for that.
  const shown: EntityHeaderFormProps = {
    name,
    entityType,
    picture,
    focalPoint,
    isGenerating,
    isUploading,
    badge,
    backLink: backHref && <HeaderBackLink href={backHref} label={backLabel} isOnPicture={!tabBar} />,
    menu: showActions && (
      <EntityHeaderMenu
        tone={tabBar ? 'default' : 'onMedia'}
        entityType={entityType}
        entityName={name}
        profileImage={profileImage}
        isUploading={isUploading}
        isRefreshing={isRefreshing}
        onView={view}
        onBrowse={on.onBrowseProfile}
        onUpload={on.onUploadProfile && triggerFileSelect}
        onGenerate={on.onGenerateProfile && (() => setGenerations((count) => count + 1))}
        onOpenWorkflow={onOpenWorkflow}
        onOpenFactory={on.onOpenFactory}
        onRefresh={on.onRefresh}
        onDelete={on.onDelete}
      />
    ),
  }
  return (
    <header data-onboarding-target={onboardingTargets.pageHeader} className={cn('@container', className)}>
      {tabBar ? (
        <EntityHeaderBar {...shown} showImage={showImage} onView={view} tabBar={tabBar} />
      ) : (
        <EntityHeaderBanner {...shown} picture={showImage ? picture : ''} />
      )}
      {on.onUploadProfile && <input {...inputProps} />}
      {workflow && workflowScope && (
        <WorkflowCanvasModal
          isOpen={workflow === 'open'}
          onClose={() => setWorkflow('closed')}
          entityName={name}
          scopeRef={workflowScope}
        />
      )}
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

/** Holds the header's place while the entity loads. */
export function EntityHeaderSkeleton({ tabBar = true }: { tabBar?: boolean }) {
  // The banner's form, to be asked for with `tabBar={false}`; the default is the bar.
  if (!tabBar) {
    return (
      <div aria-hidden className="relative h-28 rounded-surface bg-ink/8 motion-safe:animate-pulse md:h-32">
        <div className="absolute top-2 right-2 flex gap-1">
          <Skeleton className="size-7" />
          <Skeleton className="size-7" />
        </div>
        <Skeleton className="absolute bottom-3 left-4 h-6 w-1/3" />
      </div>
    )
  }
  // The one wide pill and the four narrow ones resemble a narrow header's tabs, where only the
  // active one shows its label. The list never changes, so the index will do as a key.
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
