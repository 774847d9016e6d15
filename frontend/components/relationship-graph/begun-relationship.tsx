import { Panel, useConnectionStore, useReactFlowStoreApi } from '@xyflow/react'
import { useRef } from 'react'
import { useEscapeLayer } from '@/frontend/components/ui/escape-layer'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export const canvasHintClass =
  'rounded-full border border-hairline bg-popover px-4 py-2 text-ui-13 text-ink shadow-floating'

/** Says how a relationship that was begun with a click goes on. Escape gives it up, before it closes the graph. */
export function BegunRelationship() {
  const isBegun = useConnectionStore(({ connectionClickStartHandle }) => connectionClickStartHandle !== null)
  return isBegun && <NextStep />
}

function NextStep() {
  const copy = useStudioCopy()
  const { optionsStore } = useReactFlowStoreApi()
  const hint = useRef<HTMLParagraphElement>(null)
  useEscapeLayer(hint, () => optionsStore.getState().updateConnectionClickStart(null))
  return (
    <Panel position="bottom-center" className={canvasHintClass}>
      <p ref={hint} role="status">
        {copy('Now choose the card at the other end.')}
      </p>
    </Panel>
  )
}
