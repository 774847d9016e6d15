/*
 * Lists the saved versions of a script as buttons, each with its number, its status and a dot if
 * it was generated. Choosing one hands the whole revision to the parent, which decides what
 * becomes of the text.
 */
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ScriptRevision } from '@/frontend/lib/scripts/script-records'
import { scriptStatusLabel } from '@/frontend/lib/scripts/script-status'
import { isGeneratedRevision } from '@/frontend/lib/writing/proposal-source'

interface EarlierVersionsProps {
  /**
   * Shown in the order given; nothing is sorted here.
   */
  revisions: readonly ScriptRevision[]
  /** The version that the text still equals. */
  openId?: string
  /**
   * Not called for the open version, whose button is disabled.
   */
  onChoose: (revision: ScriptRevision) => void
}

export function EarlierVersions({ revisions, openId, onChoose }: EarlierVersionsProps) {
  const copy = useStudioCopy()
  return (
    <ul className="flex flex-col">
      {revisions.map((revision) => {
        // Without an `openId` no row matches, so every version can be chosen, as when the text has
        // been edited since.
        const isOpen = revision.id === openId
        const status = copy(scriptStatusLabel(revision.status))
        return (
          <li key={revision.id}>
            <button
              type="button"
              disabled={isOpen}
              onClick={() => onChoose(revision)}
              className="flex w-full items-center gap-2 rounded-control px-2 py-1.5 text-left text-ui-13 not-disabled:hover:bg-ink/7"
            >
              <span className="font-medium">{copy('Version {0}', revision.revision_number)}</span>
              {isGeneratedRevision(revision) && <StatusDot tone="ravo" title={copy('Written by Ravo')} />}
              <span className="ml-auto text-ui-12 text-ink-2">
                {isOpen ? `${status} · ${copy('open')}` : status}
              </span>
            </button>
          </li>
        )
      })}
    </ul>
  )
}
