/*
 * Puts the graph of a universe together: it waits for the lists of entities, turns them and their
 * ties into cards and lines, and opens the dialogs and menus around them. The outer component does
 * the loading and provides the flow, and the inner one holds what is being asked and where the
 * menu stands. Dropping an item, using the menu, joining two cards or pressing a label all end in
 * one question, which a single set of dialogs answers. Places come back from both the flow and the
 * dialogs through the same savePositions.
 */
import { Panel, ReactFlowProvider, useReactFlow } from '@xyflow/react'
import { Maximize2 } from 'lucide-react'
import { useMemo, useState } from 'react'
import './relationship-graph.css'
import { BegunLink } from '@/frontend/components/canvas-surface/begun-link'
import { WorkflowAddNodeMenu } from '@/frontend/components/canvas-surface/workflow-add-node-menu'
import { floatingButtonClass } from '@/frontend/components/canvas-surface/workflow-tool-palette'
import { entityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { type MenuPlace, menuPlace } from '@/frontend/components/ui/pointer-menu'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { connectedKinds } from '@/frontend/lib/worlds/relationships/connected-entities'
import type { GraphNavigation } from '@/frontend/lib/worlds/relationships/graph-links'
import {
  type GraphEntity,
  graphNodeId,
  parseGraphNodeId,
} from '@/frontend/lib/worlds/relationships/graph-nodes'
import type { GraphPoint } from '@/frontend/lib/worlds/relationships/graph-positions'
import { useUniverseOverview } from '@/frontend/lib/worlds/universes/use-universe-overview'
import { useUniverseRelationships } from '@/frontend/lib/worlds/universes/use-universe-relationships'
import { GraphActionsContext } from './graph-actions'
import { GraphDialogs, type GraphQuestion } from './graph-dialogs'
import { GraphFlow } from './graph-flow'
import { GraphNotice } from './graph-notice'
import { GraphPalette, useGraphPaletteItems } from './graph-palette'
import { useGraphElements } from './use-graph-elements'
import { useProfilePictures } from './use-profile-pictures'
import { useRelationshipDeletion } from './use-relationship-deletion'

interface UniverseGraphCanvasProps {
  universeId: string
  /** Tells several canvases of a page apart. */
  flowId: string
  navigation: GraphNavigation
  /** Whom the view shows first. */
  focus?: GraphEntity
  /** Offers to open the graph over the whole window. */
  onRequestFullscreen?: () => void
  /** Whoever comes back from there has the focus where they had left it. */
  isBackFromFullscreen?: boolean
}

/** Who is what to whom in a universe: cards that can be moved, and lines that are drawn by hand. */
export function UniverseGraphCanvas(props: UniverseGraphCanvasProps) {
  const copy = useStudioCopy()
  const { universeId } = props
  const overview = useUniverseOverview(universeId)
  const ties = useUniverseRelationships(universeId)
  // The ties are not waited for: cards are placed by their entities alone, so lines may join them
  // later.
  const { characters, places, items } = overview.isLoading
  // The universe whose lists have all finished loading once. Its canvas then stays, even if a list
  // loads again.
  const [shownId, setShownId] = useState<string>()
  // Setting state while rendering makes React render again at once, and the first condition stops
  // that from repeating. With another universeId the two differ again, so the spinner returns
  // until the new lists are there.
  if (shownId !== universeId && !characters && !places && !items) setShownId(universeId)
  // Cards that come one list after another would push each other around. Later, a list may well be tried again.
  if (shownId !== universeId) {
    return (
      <div className="grid size-full place-items-center">
        <LabeledSpinner text={copy('Loading graph…')} />
      </div>
    )
  }
  return (
    <ReactFlowProvider>
      {/* Another universe has other places for its cards. */}
      <Canvas key={universeId} {...{ overview, ties }} {...props} />
    </ReactFlowProvider>
  )
}

interface CanvasProps extends UniverseGraphCanvasProps {
  /** Handed down: a hook that begins here would read what has failed once more. */
  overview: ReturnType<typeof useUniverseOverview>
  /**
   * Used twice: for the lines, and for the notice on the canvas.
   */
  ties: ReturnType<typeof useUniverseRelationships>
}

function Canvas({ universeId, overview, ties, flowId, navigation, focus, ...props }: CanvasProps) {
  const { onRequestFullscreen, isBackFromFullscreen } = props
  const copy = useStudioCopy()
  // Needs the provider above it, which is why the canvas is a component of its own.
  const { screenToFlowPosition } = useReactFlow()
  // The saved places are read only when this hook first runs, so a canvas that lived on into
  // another universe would keep the old ones. The key on it prevents that.
  const { nodes, edges, savePositions } = useGraphElements(
    universeId,
    overview,
    ties.relationships,
    navigation,
  )
  const entities = useMemo(() => new Map(nodes.map(({ id, data }) => [id, data.entity])), [nodes])
  // Undefined for an entity without a card. The dialogs then name it by the word for its kind.
  const entityOf = ({ kind, id }: GraphEntity) => entities.get(graphNodeId(kind, id))

  // One question at a time: a new one takes the place of the one before, and asksFor tells the
  // dialogs which it is.
  const [question, setQuestion] = useState<GraphQuestion>()
  const [menu, setMenu] = useState<MenuPlace>()
  const paletteItems = useGraphPaletteItems()
  // Shared by dropping and by the menu. Both have to hand over a place in the flow's coordinates,
  // not the screen's.
  const askForEntity = (kind: string, place: GraphPoint) => {
    // The kind arrives as any string, and finding it in the list also narrows its type. Anything
    // else is ignored.
    const known = connectedKinds.find((one) => one === kind)
    if (known) setQuestion({ asksFor: 'entity', kind: known, place })
  }

  // The dialogs are split off to be rendered below; what remains are functions that join the
  // actions.
  const { dialogs: pictureDialogs, ...pictures } = useProfilePictures(universeId, entityOf)
  const deleteRelationships = useRelationshipDeletion(universeId)
  const actions = useSteadyFunctions({
    ...pictures,
    editRelationship: (edgeId: string) => {
      // Looked up by id at the time of the press, so a line that has gone meanwhile opens nothing.
      const edge = edges.find(({ id }) => id === edgeId)?.data
      if (edge) setQuestion({ asksFor: 'changes', edge })
    },
  })

  return (
    <GraphActionsContext value={actions}>
      <GraphFlow
        {...{ flowId, nodes, edges }}
        focusNodeId={focus && graphNodeId(focus.kind, focus.id)}
        onLaid={savePositions}
        onBeforeDelete={deleteRelationships}
        onConnect={(ends) => {
          // The flow knows cards only by their node ids, while the question needs kind and id.
          const [source, target] = [parseGraphNodeId(ends.source), parseGraphNodeId(ends.target)]
          // Ids that cannot be read are dropped, and so is a line drawn from a card back to
          // itself, although the curves could show such a tie.
          if (!source || !target || ends.source === ends.target) return
          // Nothing is stored yet: the line appears once the relationships contain it.
          setQuestion({ asksFor: 'relationship', source, target })
        }}
        onDropItem={askForEntity}
        onPaneContextMenu={(event) => {
          // Keeps the browser's own menu from opening over this one.
          event.preventDefault()
          // Kept as a place on the screen, where the menu is shown. It is turned into a place in
          // the flow only when something is chosen, by the view as it is then.
          setMenu(menuPlace(event))
        }}
      >
        <Panel position="top-left">
          <GraphPalette />
        </Panel>
        {onRequestFullscreen && (
          <Panel position="top-right">
            <StudioButton
              autoFocus={isBackFromFullscreen}
              onClick={onRequestFullscreen}
              className={floatingButtonClass}
            >
              <Maximize2 aria-hidden />
              {copy('Expand')}
            </StudioButton>
          </Panel>
        )}
        <BegunLink hint={copy('Now choose the card at the other end.')} />
        <GraphNotice isEmpty={nodes.length === 0} overview={overview} ties={ties} />
      </GraphFlow>
      {menu && (
        <WorkflowAddNodeMenu
          at={menu}
          title={copy('Add on canvas')}
          heading={copy('Add to graph')}
          items={paletteItems}
          onSelect={(kind) => askForEntity(kind, screenToFlowPosition(menu))}
          onClose={() => setMenu(undefined)}
        />
      )}
      {question && (
        <GraphDialogs
          universeId={universeId}
          universeName={overview.universe?.name ?? ''}
          question={question}
          nameOf={(entity) => entityOf(entity)?.name ?? copy(entityTypeLabel(entity.kind))}
          onLaid={savePositions}
          // A request that outlives its cancelled dialog closes no other one.
          onClose={() => setQuestion((open) => (open === question ? undefined : open))}
        />
      )}
      {pictureDialogs}
    </GraphActionsContext>
  )
}
