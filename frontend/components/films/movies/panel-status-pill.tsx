/*
 * Shows the status of a shot as a small rounded label, with its wording and colours taken from one
 * table.
 */
import type { ShotPanelStatus } from '@/frontend/lib/films/shots/assembly-summary'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

/**
 * Being a Record over ShotPanelStatus, it fails to compile if a status has no entry, so the lookup
 * below needs no fallback. Labels stay in English here and are translated at rendering, when the
 * language is known.
 */
const looks: Record<ShotPanelStatus, { label: string; look: string }> = {
  approved: { label: text('Approved'), look: 'bg-ink/20 text-ink font-medium' },
  clip: { label: text('Clip'), look: 'bg-ink/10 text-ink' },
  frame: { label: text('Frame'), look: 'bg-ink/6 text-ink' },
  empty: { label: text('Empty'), look: 'inset-ring inset-ring-hairline text-ink-2' },
}

/** How far one shot of a sequence has come. */
export function PanelStatusPill({ status }: { status: ShotPanelStatus }) {
  const copy = useStudioCopy()
  const { label, look } = looks[status]
  return (
    <span title={copy(label)} className={`rounded-full px-2 py-0.5 text-ui-11 ${look}`}>
      {copy(label)}
    </span>
  )
}
