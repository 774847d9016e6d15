/*
 * Joins the set-dressing toolbar with the panel it opens. Which panel is open is held by the stage
 * context and changed through showPanel, and as it is a single value, the library and the on-set
 * panel exclude each other. The on-set panel lists the placements until one is selected, then
 * shows the inspector for it, and clearing the selection leads back to the list. While no panel is
 * open, a pending AI preview can be applied or dismissed from a small bar below the toolbar.
 */
import { Plus, Redo2, Undo2, Users } from 'lucide-react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { ViewerToolbarGroup } from '@/frontend/components/media/viewers-3d/viewer-parts'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useSplatStage } from '../splat-stage'
import { StageToolButton } from '../toolbar/stage-tool-button'
import { AssetLibraryPanel } from './asset-library-panel'
import { PlacementInspector, placementTypes } from './placement-inspector'
import { StagePanelFrame } from './stage-panel'

/** Brings models onto the set, and tells what stands there. */
export function SetDressingPanel() {
  const copy = useStudioCopy()
  const { panel, showPanel, staging, ai } = useSplatStage()
  // The edit history belongs to staging; the toolbar only calls its steps and disables a button
  // when there is none to take.
  const { placements, canUndo, canRedo, undo, redo } = staging
  // With a panel value other than 'library' and 'scene' neither panel appears here, and the
  // suggestion stays hidden too, as it needs the value to be unset.
  const hasLibrary = panel === 'library'
  const hasList = panel === 'scene'
  // The container lets the pointer through to what lies behind it, and the toolbar takes pointer
  // events back for itself. Each panel button is a toggle: pressed while its panel is open, it
  // passes undefined and closes it.
  return (
    <div className="pointer-events-none flex max-h-full min-h-0 flex-col items-start gap-2">
      <div role="toolbar" aria-label={copy('Set dressing')} className="pointer-events-auto">
        <ViewerToolbarGroup>
          <StageToolButton
            title={copy('Add assets')}
            tooltipDisabled
            iconOnly={false}
            aria-expanded={hasLibrary}
            className={hasLibrary ? 'bg-white/20' : 'bg-white text-black hover:bg-white/90 hover:text-black'}
            onClick={() => showPanel(hasLibrary ? undefined : 'library')}
          >
            <Plus />
            {copy('Add assets')}
          </StageToolButton>
          <StageToolButton
            title={`${copy('On set')} ${placements.length}`}
            tooltipDisabled
            iconOnly={false}
            active={hasList}
            aria-pressed={hasList}
            aria-expanded={hasList}
            onClick={() => showPanel(hasList ? undefined : 'scene')}
          >
            {copy('On set')}
            <span className="tabular-nums">{placements.length}</span>
          </StageToolButton>
          <span aria-hidden className="mx-1 h-5 w-px bg-white/15" />
          <StageToolButton title={copy('Undo placement edit')} disabled={!canUndo} onClick={undo}>
            <Undo2 />
          </StageToolButton>
          <StageToolButton title={copy('Redo placement edit')} disabled={!canRedo} onClick={redo}>
            <Redo2 />
          </StageToolButton>
        </ViewerToolbarGroup>
      </div>
      {!panel && ai.preview && <Suggestion />}
      {hasLibrary && <AssetLibraryPanel />}
      {hasList && <OnSetPanel />}
    </div>
  )
}

/** Whoever closes the library to see what was suggested can take it from there. */
function Suggestion() {
  const copy = useStudioCopy()
  const { ai } = useSplatStage()
  // Needs pointer events of its own, because the container around it lets them through. Without
  // them neither button could be pressed.
  return (
    <section aria-label={copy('Placement preview')} className="pointer-events-auto">
      <ViewerToolbarGroup>
        <span className="px-2 text-ui-13">{copy('Placement preview')}</span>
        <StageToolButton title={copy('Apply')} tooltipDisabled iconOnly={false} active onClick={ai.apply}>
          {copy('Apply')}
        </StageToolButton>
        <StageToolButton title={copy('Dismiss')} tooltipDisabled iconOnly={false} onClick={ai.dismiss}>
          {copy('Dismiss')}
        </StageToolButton>
      </ViewerToolbarGroup>
    </section>
  )
}

function OnSetPanel() {
  const { selected, select, update, duplicate, remove } = useSplatStage()
  // From here on a placement is certain, so the callbacks below need no check for a missing one.
  if (!selected) return <PlacementList />
  // Bound into the callbacks, so an edit goes to the placement that was shown when they were made,
  // even if the selection changes afterwards.
  const { id } = selected
  // The key gives each placement a fresh inspector; without it, an open rigging view or a running
  // lookup would carry over to the next selected model. Going back calls select without an id,
  // which clears the selection. The current placement is also passed to the frame as its subject,
  // with its position as the moment.
  return (
    <StagePanelFrame name={text('On set')} subject={{ models: [selected], moment: selected.position }}>
      <PlacementInspector
        key={id}
        placement={selected}
        onBack={() => select()}
        onUpdate={(patch) => update(id, patch)}
        onDuplicate={() => duplicate(id)}
        onRemove={() => remove(id)}
      />
    </StagePanelFrame>
  )
}

/**
 * The number beside the type is the place in the list and not a lasting id: when the first of
 * three is removed, the other two become 1 and 2. It also tells apart several copies of one model,
 * which share name and type.
 */
function PlacementList() {
  const copy = useStudioCopy()
  const { staging, select, showPanel } = useSplatStage()
  const { placements } = staging
  // An empty set leads on to the library, which takes the place of this panel because only one can
  // be open.
  return (
    <StagePanelFrame name={text('On set')} closeLabel={text('Close on-set panel')}>
      {placements.length === 0 ? (
        <div className="flex flex-col items-center gap-3 py-4 text-center">
          <Users aria-hidden className="size-6 text-ink-2" />
          <p className="text-ui-13 text-balance text-ink-2">
            {copy('No characters or items on this set yet.')}
          </p>
          <StudioButton size="sm" onClick={() => showPanel('library')}>
            {copy('Browse models')}
          </StudioButton>
        </div>
      ) : (
        <ol className="-mx-2 flex flex-col">
          {placements.map(({ id, entityType, entityName }, index) => (
            <li key={id}>
              <button
                type="button"
                onClick={() => select(id)}
                className="flex w-full items-center gap-3 rounded-control px-2 py-1.5 text-left hover:bg-ink/8"
              >
                <EntityTypeIcon type={entityType} className="shrink-0 text-ink-2" />
                <span className="min-w-0">
                  <span className="block truncate text-ui-13 font-medium">{entityName}</span>
                  <span className="block text-ui-12 text-ink-2">
                    {copy(placementTypes[entityType])} · {index + 1}
                  </span>
                </span>
              </button>
            </li>
          ))}
        </ol>
      )}
    </StagePanelFrame>
  )
}
