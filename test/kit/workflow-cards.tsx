/*
 * Lays out a card for the kinds of workflow step on a working canvas, with no service behind it.
 * The cards are built once from default settings and samples, pass through
 * `normalizeWorkflowGraph`, and then live in component state. Cards reach that state through
 * `WorkflowCanvasContext`: patches and deletions change the nodes, while requests such as a run
 * are only recorded in `heard`. The palettes and the menu record what was picked there too,
 * without adding a node.
 */
import { Panel, ReactFlowProvider } from '@xyflow/react'
import { useMemo, useState } from 'react'
import { CanvasFlow } from '@/frontend/components/canvas-surface/canvas-flow'
import { startPaletteDrag } from '@/frontend/components/canvas-surface/palette-drag'
import { WorkflowAddNodeMenu } from '@/frontend/components/canvas-surface/workflow-add-node-menu'
import { WorkflowToolPalette } from '@/frontend/components/canvas-surface/workflow-tool-palette'
import { type MenuPlace, menuPlace } from '@/frontend/components/ui/pointer-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import {
  type NodeSurroundings,
  WorkflowCanvasContext,
  type WorkflowCanvasContextValue,
} from '@/frontend/components/workflows/canvas-context'
import { workflowNodeTypes } from '@/frontend/components/workflows/cards/workflow-node-card'
import { NodeSettingsPanel } from '@/frontend/components/workflows/settings/node-settings-panel'
import { useWorkflowPaletteGroups } from '@/frontend/components/workflows/workflow-palette'
import { getDefaultNodeSettings } from '@/frontend/lib/workflows/node-fields/default-node-settings'
import { type WorkflowNodeKind, workflowNodeKinds } from '@/frontend/lib/workflows/node-kinds'
import { normalizeWorkflowGraph } from '@/frontend/lib/workflows/normalize-graph'

const picture = new URL('../../cloud/sample-universe/media/tove-close.webp', import.meta.url).href

/**
 * Looked up by kind. A kind without an entry gives undefined, and spreading that adds nothing, so
 * its card shows the defaults alone. The `?2` makes a second address for the same picture.
 */
const samples: Record<string, object> = {
  text: { status: 'done', outputText: 'The lamps go out one by one along Lantern Row.' },
  image: { status: 'done', assetUrls: [picture], mediaType: 'image' },
  video: { status: 'running' },
  voice: { status: 'error', runError: '"Voice" (Clone voice) needs an incoming audio reference.' },
  image_asset: { status: 'ready', assetUrls: [picture, `${picture}?2`], assetMediaType: 'image' },
}
const kinds = Object.keys(workflowNodeKinds).filter((kind) => kind !== 'asset')
/**
 * The audio prompt has no text, so an unfilled card stands beside the filled ones.
 */
const prompts = ['text', 'image', 'video', 'audio'].map((promptMediaType) => ({
  kind: 'prompt',
  promptMediaType,
  prompt: promptMediaType === 'audio' ? '' : 'Tove walks home in the rain.',
}))
/**
 * `slice(1)` drops the first of the remaining kinds, as the four prompts are put in front by hand.
 * This depends on the order of keys in `workflowNodeKinds`.
 */
const cards = [...prompts, ...kinds.slice(1).map((kind) => ({ kind, ...samples[kind] }))]

const surroundings: NodeSurroundings = {
  price: 0.36,
  hasReferenceImages: false,
  incomingImageUrl: picture,
  linkedPorts: [],
}

/** For whoever looks in the console what a card has asked for. */
const heard: unknown[] = []
// The window gets the array itself, not a copy, so entries pushed later show up there. Replacing
// the array instead of pushing to it would break that link.
Object.assign(window, { heard })

/** In the look of the workflow, and in the plain one. */
function Palettes({ entityType }: { entityType: string }) {
  const groups = useWorkflowPaletteGroups(entityType)
  // Holds the variant that is open, so opening one palette closes the other.
  const [open, setOpen] = useState('')
  const [menu, setMenu] = useState<MenuPlace>()
  return (
    <div className="flex items-start gap-2">
      {(['workflow', 'default'] as const).map((variant) => (
        <WorkflowToolPalette
          key={variant}
          paletteId={`kit-${variant}`}
          triggerLabel={variant === 'workflow' ? 'Add node' : 'Add step'}
          variant={variant}
          isOpen={open === variant}
          onOpen={() => setOpen(variant)}
          onClose={() => setOpen('')}
          groups={groups}
          onItemDragStart={(kind) => (event) => startPaletteDrag(event, { workflowTool: kind })}
          onItemClick={(kind) => heard.push(['add', kind])}
        />
      ))}
      <StudioButton onClick={(event) => setMenu(menuPlace(event))}>Menu</StudioButton>
      {menu && (
        <WorkflowAddNodeMenu
          at={menu}
          title="Tools"
          groups={groups}
          onSelect={(kind) => heard.push(['add', kind])}
          onClose={() => setMenu(undefined)}
        />
      )}
    </div>
  )
}

/** Each kind of step, with a canvas that only keeps what is set. */
export function WorkflowCards() {
  // Read once, at the first render: `?for=project` gives `project`, and without the parameter it
  // is `character`.
  const [entityType] = useState(() => new URLSearchParams(location.search).get('for') ?? 'character')
  // Six cards go in a row: place 8 lands at x = 2 * 920 = 1840 and y = 1 * 860 = 860. The place in
  // the id keeps the four prompts apart, as `prompt-0` to `prompt-3`. The card's own data is
  // spread last and so wins over the defaults.
  const { nodes: stored } = useMemo(
    () =>
      normalizeWorkflowGraph(
        {
          nodes: cards.map((data, place) => ({
            id: `${data.kind}-${place}`,
            position: { x: (place % 6) * 920, y: Math.floor(place / 6) * 860 },
            data: { ...getDefaultNodeSettings(data.kind as WorkflowNodeKind), ...data },
          })),
        },
        entityType,
      ),
    [entityType],
  )
  // `stored` is only the starting value; later changes live in this state alone.
  const [nodes, setNodes] = useState(stored)
  const [settingsOf, setSettingsOf] = useState('')
  // Looked up anew on each render, so the settings panel gets the current data and goes away when
  // its node is deleted.
  const opened = nodes.find(({ id }) => id === settingsOf)
  // The value stays the same object while nodes change, which spares the readers of the context a
  // render. That works because the callbacks use the updater form of `setNodes` and never read
  // `nodes` from outside.
  const canvas = useMemo<WorkflowCanvasContextValue>(() => {
    // `void` drops the new length that `push` returns.
    const tell = (what: string) => (id: string) => void heard.push([what, id])
    return {
      scope: { universeId: 'kit', entityType, entityId: 'kit' },
      entityName: 'Tove',
      patchNode: (id, patch) =>
        setNodes((nodes) =>
          nodes.map((node) => {
            if (node.id !== id) return node
            // A patch given as a function gets the newest data, since it is called within the
            // updater. Two such patches in a row therefore build on each other.
            const changes = typeof patch === 'function' ? patch(node.data) : patch
            heard.push([id, changes])
            // An empty patch is recorded but keeps the node object as it is. Otherwise only the
            // named fields of `data` are replaced, in a new object.
            return Object.keys(changes).length > 0 ? { ...node, data: { ...node.data, ...changes } } : node
          }),
        ),
      deleteNode: (id) => setNodes((nodes) => nodes.filter((node) => node.id !== id)),
      runFrom: tell('run'),
      tellPriceFrom: () => '$0.36',
      openSettings: setSettingsOf,
      openLibrary: tell('library'),
      readSurroundings: () => surroundings,
      // Nobody is ever notified, which fits `readSurroundings`: it gives the same unchanging
      // object to every card.
      subscribe: () => () => undefined,
    }
  }, [entityType, setNodes])
  // The provider encloses the settings panel as well as the canvas, so both share one React Flow
  // store. When the canvas reports places through `onLaid`, nodes missing from them keep their
  // position. Dropping an item and the delete key do nothing here.
  return (
    <ReactFlowProvider>
      <WorkflowCanvasContext value={canvas}>
        <div className="relative left-1/2 h-[calc(100vh-11rem)] w-screen -translate-x-1/2">
          <CanvasFlow
            flowId="kit"
            nodes={nodes}
            edges={[]}
            nodeTypes={workflowNodeTypes}
            noWheelClassName="workflow-no-wheel"
            dragField="workflowTool"
            onDropItem={() => undefined}
            dots={{ gap: 24, size: 1.5 }}
            controlsLabel="Controls"
            fitLabel="Fit to view"
            onLaid={(places) =>
              setNodes((nodes) =>
                nodes.map((node) => ({ ...node, position: places.get(node.id) ?? node.position })),
              )
            }
            onDeleteKey={() => undefined}
          >
            <Panel position="top-left">
              <Palettes entityType={entityType} />
            </Panel>
          </CanvasFlow>
          {opened && <NodeSettingsPanel key={opened.id} node={opened} onClose={() => setSettingsOf('')} />}
        </div>
      </WorkflowCanvasContext>
    </ReactFlowProvider>
  )
}
