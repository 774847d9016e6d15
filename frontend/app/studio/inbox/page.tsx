/*
 * Shows media that wait to be transferred, with ways to upload, generate, filter and act on them.
 * The items from one query are counted by type and filtered here, and the filtered list goes to
 * the grid and the dialogs. The upload and generate menus belong to InboxMediaActions in the
 * header; the empty state opens those same menus through a ref. The item chosen through the grid's
 * actions is held by useInboxItemActions, which also feeds the dialogs.
 */
import { Inbox, Sparkles, Upload } from 'lucide-react'
import { useMemo, useRef, useState } from 'react'
import { InboxGrid } from '@/frontend/components/library/inbox/inbox-grid'
import { InboxItemDialogs } from '@/frontend/components/library/inbox/inbox-item-dialogs'
import {
  InboxMediaActions,
  type InboxMediaActionsHandle,
} from '@/frontend/components/library/inbox/media-asset-studio-preview'
import { useInboxItemActions } from '@/frontend/components/library/inbox/use-inbox-item-actions'
import { InboxFilterBar } from '@/frontend/components/media/pickers/inbox-filter-bar'
import { useInboxUploads } from '@/frontend/components/media/pickers/use-inbox-uploads'
import { StudioEmptyState, StudioEmptyStateCta } from '@/frontend/components/ui/empty-state'
import { StudioPageHeader } from '@/frontend/components/ui/page-header'
import { ReadList } from '@/frontend/components/ui/read-list'
import { RefreshButton } from '@/frontend/components/ui/refresh-button'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  countInboxItemsByType,
  DEFAULT_INBOX_FILTERS,
  filterInboxItems,
} from '@/frontend/lib/library/inbox/inbox-filters'
import { useInboxItems } from '@/frontend/lib/library/inbox/use-inbox'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'

/**
 * Handed to InboxMediaActions as it stands and not passed through `copy`, unlike the words on
 * screen, so it doesn't change with the language.
 */
const aiContext =
  'Personal inbox staging. Generated media is saved here until you transfer it to a universe, project, scene, or entity.'

/**
 * Keeps one identity across renders, so the counts and the filtered list below aren't worked out
 * again on each render before the items arrive.
 */
const none: MediaAsset[] = []

/** Where new media wait until they have a place. */
export function InboxPage() {
  const copy = useStudioCopy()
  const { data: session } = useDesktopSession()
  const query = useInboxItems()
  const { data: items = none, isFetching, refetch } = query
  const [filters, setFilters] = useState(DEFAULT_INBOX_FILTERS)
  // Set when a generation starts with a count above 0 and cleared when it finishes, fails or is
  // cancelled. Its words sit inside the item count in the title, so they don't show while the
  // inbox is empty.
  const [isGenerating, setGenerating] = useState(false)
  const { uploadFile, uploadFiles, isUploading } = useInboxUploads()
  const { chosen, setChosen, actions } = useInboxItemActions()
  // Null until InboxMediaActions has mounted, hence the `?.` where the empty state's buttons use
  // it.
  const menus = useRef<InboxMediaActionsHandle>(null)
  // Counted over all items and not over those shown, so choosing a filter doesn't change the
  // numbers in the filter bar.
  const counts = useMemo(() => countInboxItemsByType(items), [items])
  const shown = useMemo(() => filterInboxItems(items, filters), [items, filters])
  // The empty string stands for no session, and it turns off generating both in the header and in
  // the empty state.
  const userId = session?.userId ?? ''
  // This is about the inbox as a whole, before any filter. With 5 items of which none match, it is
  // false and the title still says 5 are staged.
  const isEmpty = items.length === 0

  // Two kinds of emptiness are kept apart below. An inbox without items gets the empty state with
  // its two buttons. One whose items are all filtered out gets a short line under the filter bar,
  // which must stay there so that the filter can be changed back.
  return (
    <div data-ws-root="" className="flex flex-col gap-6">
      <StudioPageHeader
        icon={Inbox}
        wrapActionsOnMobile
        title={
          <>
            {copy('Inbox')}
            {!isEmpty && (
              <span className="ml-2.5 text-ui-13 font-normal tracking-normal text-ink-2 tabular-nums">
                {copy('{0} staged', items.length)}
                {isGenerating && copy(' · generating…')}
              </span>
            )}
          </>
        }
        subtitle={copy(
          'Your personal staging area for new media. Transfer anything you want to keep in a universe or project.',
        )}
        actions={
          <div data-onboarding-target={onboardingTargets.listControls} className="flex items-center gap-2">
            <InboxMediaActions
              ref={menus}
              labelled
              generateVariant="primary"
              collectionName={copy('Inbox')}
              userId={userId}
              aiContext={aiContext}
              collectionMembers={items}
              canGenerate={userId !== ''}
              isUploading={isUploading}
              onUpload={(file) => void uploadFile(file)}
              onGenerate={() => {
                setGenerating(false)
                // The callback takes no media from the generation, so the finished ones come into
                // the grid by reading the inbox again. Errors and cancellations only clear the
                // flag.
                void refetch()
              }}
              onGenerationStart={(count) => setGenerating(count > 0)}
              onGenerationError={() => setGenerating(false)}
              onGenerationCancel={() => setGenerating(false)}
            />
            <RefreshButton label={copy('Refresh inbox')} isRefreshing={isFetching} onRefresh={refetch} />
          </div>
        }
      />
      <div data-onboarding-target={onboardingTargets.listContent} className="flex flex-col gap-6">
        <ReadList
          room="page"
          query={query}
          empty={
            <StudioEmptyState
              icon={<Inbox />}
              label={copy('Inbox is empty')}
              hint={copy(
                'Generate or upload images, video, audio, or 3D here. Transfer them to universe media, a project gallery, a scene, or an entity when you are ready.',
              )}
              cta={
                <div className="flex flex-wrap justify-center gap-2">
                  <StudioEmptyStateCta
                    tone="inbox"
                    spaced={false}
                    icon={<Sparkles />}
                    disabled={userId === ''}
                    onClick={() => menus.current?.openGenerateMenu()}
                  >
                    {copy('Generate')}
                  </StudioEmptyStateCta>
                  <StudioButton disabled={isUploading} onClick={() => menus.current?.openUploadMenu()}>
                    <Upload aria-hidden />
                    {copy('Upload')}
                  </StudioButton>
                </div>
              }
            />
          }
        >
          <InboxFilterBar filters={filters} onFiltersChange={setFilters} counts={counts} />
          {shown.length === 0 ? (
            <p className="py-12 text-center text-ui-13 text-ink-2">
              {copy('No items match this filter. Try another type or sort.')}
            </p>
          ) : (
            <InboxGrid items={shown} actions={actions} onFiles={(files) => void uploadFiles(files)} />
          )}
        </ReadList>
      </div>
      <InboxItemDialogs chosen={chosen} onChange={setChosen} shown={shown} />
    </div>
  )
}
