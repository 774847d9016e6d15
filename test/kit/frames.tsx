/*
 * Lays out whole page frames with sample data: a page header, a tab toolbar and its skeleton, a
 * workspace with a rail, a notice, and one list page in five states. Frames stacks them, while
 * List and Workspace are small wrappers that hold the state their frames need. The same three
 * universes feed the picker, the filter and the cards.
 */
import { ArrowUpDown, Folder, Globe, Plus } from 'lucide-react'
import { useState, type ComponentProps } from 'react'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { StudioDesktopOnlyNotice } from '@/frontend/components/ui/desktop-only-notice'
import { StudioEntityListPage } from '@/frontend/components/ui/entity-list-page'
import { StudioPageHeader } from '@/frontend/components/ui/page-header'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { StudioTabListToolbar, StudioTabListToolbarSkeleton } from '@/frontend/components/ui/tab-toolbar'
import { WorkspaceTitleRename } from '@/frontend/components/ui/title-rename'
import { useWorkspaceBodySize, WorkspaceShell } from '@/frontend/components/ui/workspace-shell'
import { UniverseFilter } from '@/frontend/components/worlds/shelves/universe-filter'
import { LoreUniversePicker } from '@/frontend/components/worlds/world-building/lore-universe-picker'

/**
 * Each name is its own id, and the cards use the id as key, so names must be unique. The long
 * German word and the Japanese name show how the frames cope with text that is hard to break.
 */
const universes = ['Ashen Court', 'Das Donaudampfschifffahrtsgesellschaftsarchiv', '星降る港'].map(
  (name) => ({
    id: name,
    name,
  }),
)

export function Frames() {
  const [universe, setUniverse] = useState('')
  // What is typed is held and handed back but filters nothing; the count passed to the toolbar
  // stays 3.
  const [query, setQuery] = useState('')
  return (
    <div className="flex flex-col gap-12">
      <StudioPageHeader
        icon={Folder}
        title="Collections"
        subtitle="Boards of pictures, clips and sounds that belong together."
        actions={<StudioButton variant="primary">New collection</StudioButton>}
      />
      <div>
        <StudioTabListToolbar
          title="Movies"
          count={universes.length}
          searchQuery={query}
          onSearchQueryChange={setQuery}
          actions={
            <>
              <ActionClusterButton title="Sort">
                <ArrowUpDown />
              </ActionClusterButton>
              <ActionClusterButton title="New movie">
                <Plus />
              </ActionClusterButton>
            </>
          }
        />
        <StudioTabListToolbarSkeleton />
        <LoreUniversePicker value={universe} onValueChange={setUniverse} universes={universes} />
      </div>
      <Workspace />
      <div className="flex h-80">
        <StudioDesktopOnlyNotice feature="Sequence editor" />
      </div>
      <List filteredCount={universes.length} />
      <List filteredCount={0} emptyHint="Create your first universe to give your stories a home." />
      <List filteredCount={0} hasActiveFilters />
      <List filteredCount={0} error="HTTP 500" />
      <List filteredCount={0} isLoading />
    </div>
  )
}

/**
 * Takes any prop of the page as an override. Because state is spread after the defaults, isLoading
 * from the caller beats the false given here, and a prop passed explicitly as undefined would
 * replace its default too. The three cards are passed in each state, so the cases differ by
 * filteredCount, error and the flags, not by the children.
 */
function List(state: Partial<ComponentProps<typeof StudioEntityListPage>> & { filteredCount: number }) {
  // Kept per List, so typing in one of the five pages leaves the others alone.
  const [search, setSearch] = useState('')
  const [universe, setUniverse] = useState('all')
  return (
    <StudioEntityListPage
      title="Universes"
      itemNoun="universe"
      icon={Globe}
      authStatus="authenticated"
      isLoading={false}
      onRefresh={() => {}}
      createHref="/studio/universes/new"
      cardLayout="railWide"
      search={{ placeholder: 'Search universes...', value: search, onChange: setSearch }}
      universeFilter={<UniverseFilter value={universe} onChange={setUniverse} options={universes} />}
      {...state}
    >
      {universes.map(({ id, name }) => (
        <div key={id} className="aspect-video rounded-surface bg-surface-2 p-4">
          {name}
        </div>
      ))}
    </StudioEntityListPage>
  )
}

function Workspace() {
  const [title, setTitle] = useState('The long way home')
  // Undefined means that nobody is renaming. A blank draft still counts as editing, which is why
  // editing is checked against undefined and not for truthiness.
  const [draft, setDraft] = useState<string>()
  const stop = () => setDraft(undefined)
  return (
    <div className="flex h-64 border border-hairline">
      <WorkspaceShell
        fullHeightRail
        rail={<aside className="w-48 bg-surface-2 p-4">Rail</aside>}
        header={
          <div className="flex h-13 items-center border-b border-hairline px-4">
            <WorkspaceTitleRename
              kind="sequence"
              title={title}
              draft={draft ?? ''}
              editing={draft !== undefined}
              onDraftChange={setDraft}
              onStart={() => setDraft(title)}
              onSave={() => {
                // A draft of nothing but spaces falls back to the old title, and "  Homeward " is
                // saved as "Homeward". Calling stop afterwards can't disturb this, since draft is
                // the value from the current render.
                setTitle(draft?.trim() || title)
                stop()
              }}
              onCancel={stop}
            />
          </div>
        }
      >
        <Size />
      </WorkspaceShell>
    </div>
  )
}

/**
 * A component of its own so that the hook runs below WorkspaceShell; called in Workspace, it would
 * run above the shell.
 */
function Size() {
  const { width, height } = useWorkspaceBodySize()
  return (
    <p className="p-4 text-ink-2">
      {width} × {height}
    </p>
  )
}
