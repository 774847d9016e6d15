/*
 * Supplies two pieces for a script's details: the section in which it is saved and approved, and a
 * line that tells its length. The section is plain data around ScriptVersionPanel, so
 * versionDetails takes copy as an argument and needs no hook.
 */
import { History } from 'lucide-react'
import type { DetailsSection } from '@/frontend/components/ui/details-sheet'
import { formatWordCount } from '@/frontend/lib/language/counts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { ScriptVersionPanel, type ScriptVersionPanelProps } from './script-version-panel'
import { useSettledText } from './use-settled-text'

/** The part of a script's details that saves and approves it. */
export const versionDetails = (copy: StudioCopy, panel: ScriptVersionPanelProps): DetailsSection => ({
  id: 'version',
  title: copy('Version'),
  description: copy('Save and approve this script.'),
  icon: <History aria-hidden />,
  defaultOpen: true,
  node: <ScriptVersionPanel {...panel} />,
})

/** How long a script in panels is. Films call a panel a beat. */
export function ScriptLength({ text, unit }: { text: string; unit: 'panel' | 'beat' }) {
  const copy = useStudioCopy()
  // Both counts read the settled text and not the newest one, so they always belong to the same
  // state of the script.
  const settled = useSettledText(text)
  const count = parsePanelScript(settled).length
  // A blank at either end leaves an empty string after the split, which the filter drops: " a b "
  // gives 2, and an empty text 0.
  const words = settled.split(/\s+/).filter(Boolean).length
  // Both phrases are made and the unit picks one.
  const length = {
    panel: copy(count === 1 ? '{0} panel' : '{0} panels', count),
    beat: copy(count === 1 ? '{0} beat' : '{0} beats', count),
  }
  return `${length[unit]} · ${formatWordCount(words, copy)}`
}
