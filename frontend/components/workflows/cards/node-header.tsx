/*
 * Draws the top bar of a card: icon, title, and the buttons that run, set up or delete the node.
 * The buttons only pass the node's id to actions from the canvas context, so nothing is kept here.
 * The run button is locked while the workflow runs, and its price is worked out when the tooltip's
 * content is rendered.
 */
import { Play, SlidersHorizontal, Trash2 } from 'lucide-react'
import type { ComponentProps } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { getNodeKindMark } from '@/frontend/lib/workflows/node-kind-marks'
import { hasParameterPanel } from '@/frontend/lib/workflows/node-kinds'
import { useIsWorkflowRunning } from '@/frontend/lib/workflows/runs/running-workflows'
import { translateNodeTitle, type WorkflowNodeData } from '@/frontend/lib/workflows/workflow-graph'
import { useWorkflowCanvas } from '../canvas-context'

/** Names the node, and is the part by which it is moved. */
export function NodeHeader({ id, data }: { id: string; data: WorkflowNodeData }) {
  const copy = useStudioCopy()
  const { scope, runFrom, tellPriceFrom, openSettings, deleteNode } = useWorkflowCanvas()
  // Asked for the whole scope, not for this node: a run started from any card of the workflow
  // disables the run button on this one, too. Parameters and deletion stay available meanwhile.
  const isRunning = useIsWorkflowRunning(scope)
  const { kind } = data
  const { Icon, iconClass } = getNodeKindMark(kind)
  // Long titles are cut off on the card, so the same text is also set as the heading's title
  // attribute.
  const title = translateNodeTitle(data, copy)
  return (
    <header className="flex cursor-grab items-center gap-2.5 p-2.5 pl-3 active:cursor-grabbing">
      <span className={cn('grid size-8 shrink-0 place-items-center rounded-control', iconClass)}>
        <Icon className="size-4" aria-hidden />
      </span>
      <h3 title={title} className="min-w-0 flex-1 truncate text-ui-13 first-letter:uppercase">
        {title}
      </h3>
      <div className="flex">
        <Tooltip label={<Told tell={() => copy('Run from here ({0})', tellPriceFrom(id))} />}>
          <HeaderButton
            label={copy('Run from here')}
            title={undefined}
            disabled={isRunning}
            onClick={() => runFrom(id)}
          >
            <Play aria-hidden />
          </HeaderButton>
        </Tooltip>
        {hasParameterPanel(kind) && (
          <HeaderButton label={copy('Open parameters')} onClick={() => openSettings(id)}>
            <SlidersHorizontal aria-hidden />
          </HeaderButton>
        )}
        <HeaderButton label={copy('Delete node')} onClick={() => deleteNode(id)}>
          <Trash2 aria-hidden />
        </HeaderButton>
      </div>
    </header>
  )
}

/** All that follows runs, too, and each card tells only its own price: theirs is added up once somebody looks. */
const Told = ({ tell }: { tell: () => string }) => tell()

/**
 * The label is both the hover title and the accessible name, since the button shows an icon alone.
 * The caller's props are spread last and win: the run button passes title as undefined so that the
 * browser's own hint does not appear beside its Tooltip, and keeps its aria-label. A className
 * passed in would replace nodrag and nokey, not add to them, and pressing the button could then
 * drag the card.
 */
const HeaderButton = ({ label, ...button }: ComponentProps<typeof StudioButton> & { label: string }) => (
  <StudioButton
    variant="ghost"
    size="sm"
    iconOnly
    title={label}
    aria-label={label}
    className="nodrag nokey"
    {...button}
  />
)
