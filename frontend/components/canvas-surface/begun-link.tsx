import { Panel, useConnectionStore, useReactFlowStoreApi } from '@xyflow/react'
import { useRef } from 'react'
import { useEscapeLayer } from '@/frontend/components/ui/escape-layer'

export const canvasHintClass =
  'rounded-full border border-hairline bg-popover px-4 py-2 text-ui-13 text-ink shadow-floating'

/** Says how a line that was begun with a click goes on. Escape gives it up, before it closes the canvas. */
export function BegunLink({ hint }: { hint: string }) {
  const isBegun = useConnectionStore(({ connectionClickStartHandle }) => connectionClickStartHandle !== null)
  return isBegun && <NextStep hint={hint} />
}

function NextStep({ hint }: { hint: string }) {
  const { optionsStore } = useReactFlowStoreApi()
  const line = useRef<HTMLParagraphElement>(null)
  useEscapeLayer(line, () => optionsStore.getState().updateConnectionClickStart(null))
  return (
    <Panel position="bottom-center" className={canvasHintClass}>
      <p ref={line} role="status">
        {hint}
      </p>
    </Panel>
  )
}
