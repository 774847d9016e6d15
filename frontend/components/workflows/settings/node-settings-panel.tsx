/*
 * Floats one node's settings over the canvas, under a header with its kind and model. The model is
 * first resolved from kind, stored value and entity type, then, for images, adapted to whether
 * reference pictures are there; subtitle and fields both use the result. A mask step gets the
 * settings of its source picture instead of model fields. The panel takes the focus when it opens
 * and hands it back when it closes.
 */
import { X } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { useEscapeLayer } from '@/frontend/components/ui/escape-layer'
import { FloatingPanel } from '@/frontend/components/ui/floating-panel'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { isCurrentImageEditModel, isCurrentImageModel } from '@/frontend/lib/making/models/image-models'
import { cn } from '@/frontend/lib/styling/cn'
import { getNodeKindMark } from '@/frontend/lib/workflows/node-kind-marks'
import { type WorkflowNodeKind, workflowNodeKinds } from '@/frontend/lib/workflows/node-kinds'
import type { WorkflowNode } from '@/frontend/lib/workflows/workflow-graph'
import {
  getWorkflowModelLabel,
  resolveWorkflowModel,
  switchImageModelForReferences,
} from '@/frontend/lib/workflows/workflow-models'
import { useNodeSurroundings, useWorkflowCanvas } from '../canvas-context'
import { MaskSourceSettings } from './mask-source-settings'
import { NodeModelSettings } from './node-model-settings'

interface NodeSettingsPanelProps {
  node: WorkflowNode
  onClose: () => void
}

/** Lies over the right side of the canvas. Give it the node's id as its key. */
export function NodeSettingsPanel({ node, onClose }: NodeSettingsPanelProps) {
  const copy = useStudioCopy()
  const { scope } = useWorkflowCanvas()
  const { hasReferenceImages } = useNodeSurroundings(node.id)
  const { kind, model: stored } = node.data
  const resolved = resolveWorkflowModel(kind, stored, scope.entityType)
  // Only images switch. The stored model isn't touched, so without references the choice is worked
  // out from it again.
  const model = kind === 'image' ? switchImageModelForReferences(resolved, hasReferenceImages) : resolved
  const { Icon, iconClass } = getNodeKindMark(kind)
  const title = copy(workflowNodeKinds[kind].label)
  const subtitle = describeModel(kind, model, copy)

  const panel = useRef<HTMLElement>(null)
  // Before the panel gives up its keys, which would leave the focus to the dialog.
  useEffect(() => {
    // Must be read before the panel takes the focus, or it would name the panel itself. The effect
    // runs once per mount; the key makes another node mount a new panel and go through this again.
    const opener = document.activeElement as HTMLElement | null
    // Held in a variable because React has already emptied the ref when the cleanup runs on
    // unmount.
    const element = panel.current
    // The tabIndex of -1 lets code focus the panel without making it a stop for the Tab key.
    element?.focus({ preventScroll: true })
    return () => {
      // The focus falls to the body when the focused element is removed, so the body counts as
      // free, like anything within the panel.
      const { activeElement } = document
      // Whoever has gone on to something else stays there.
      const isFree = activeElement === document.body || element?.contains(activeElement)
      if (isFree) opener?.focus({ preventScroll: true })
    }
  }, [])
  // Keep this below the effect above: on unmount, effects of one kind are cleaned up in the order
  // they are written, and the focus has to go back first.
  useEscapeLayer(panel, onClose)

  // The subtitle is left out where it would only repeat the title.
  return (
    <FloatingPanel
      ref={panel}
      tabIndex={-1}
      name={`${copy('Node settings')}: ${title}`}
      className="absolute top-3 right-3 z-10 max-h-[calc(100%-1.5rem)] w-97 max-w-[calc(100%-1.5rem)] outline-none"
    >
      <header className="flex items-center gap-3 border-b border-hairline py-3 pr-2 pl-4">
        <span className={cn('grid size-9 shrink-0 place-items-center rounded-control', iconClass)}>
          <Icon className="size-4.5" aria-hidden />
        </span>
        <div className="min-w-0 flex-1">
          <p className="text-ui-11 text-ink-2">{copy('Node settings')}</p>
          <h3 className="truncate text-ui-13 first-letter:uppercase">{title}</h3>
          {subtitle !== title && <p className="truncate text-ui-12 text-ink-2">{subtitle}</p>}
        </div>
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          title={copy('Close')}
          aria-label={copy('Close parameters')}
          onClick={onClose}
        >
          <X aria-hidden />
        </StudioButton>
      </header>
      <div className="flex flex-col gap-5 overflow-y-auto overscroll-contain p-4">
        {kind === 'image_mask' ? (
          <MaskSourceSettings node={node} />
        ) : (
          <NodeModelSettings node={node} model={model} />
        )}
      </div>
    </FloatingPanel>
  )
}

function describeModel(kind: WorkflowNodeKind, model: string, copy: StudioCopy): string {
  // Comes before the label lookup, as a mask step is described by what it works on and not by a
  // model.
  if (kind === 'image_mask') return copy('Source image & mask')
  const label = copy(getWorkflowModelLabel(model, kind))
  if (kind !== 'image') return label
  // Edit is asked first, so a model that passes both tests is shown as edit: the label 'X' becomes
  // 'X · edit'. An image model that passes neither keeps its bare label.
  if (isCurrentImageEditModel(model)) return copy('{0} · edit', label)
  return isCurrentImageModel(model) ? copy('{0} · create', label) : label
}
