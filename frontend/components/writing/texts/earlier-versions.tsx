/*
 * Lists the versions of a script in a panel and lets one be chosen. The host owns which version is
 * open: a click only reports the choice through onChoose, and the list shows the result when
 * openId comes back changed. The one piece of state here is the last choice, which serves the
 * announcement for screen readers.
 */
import { useState } from 'react'
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { SteadyButton } from '@/frontend/components/ui/steady-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ScriptRevision } from '@/frontend/lib/records/script-records'
import { scriptStatusLabel } from '@/frontend/lib/writing/scripts/script-status'
import { isGeneratedRevision } from '@/frontend/lib/writing/texts/proposal-source'

interface EarlierVersionsProps {
  versions: readonly ScriptRevision[]
  /** The version that is open now. */
  openId?: string
  /** Brings back what the open version says. Without it, that one can't be chosen. */
  canReopen?: boolean
  /**
   * Called for the open version too, when canReopen allows that.
   */
  onChoose: (version: ScriptRevision) => void
}

/** What a script was before, folded until somebody looks for it. */
export function EarlierVersions({ versions, openId, canReopen = false, onChoose }: EarlierVersionsProps) {
  const copy = useStudioCopy()
  // The status line speaks only when this version is also the open one. So nothing is announced
  // for the version that is open from the start, nor for a choice that the host hasn't carried
  // out.
  const [chosen, setChosen] = useState<ScriptRevision>()
  // Without versions there is no panel at all, not an empty one. It has to stay below the hooks,
  // which React needs in the same order at every render.
  if (versions.length === 0) return null
  return (
    <EmptyStatePanel summary={copy('Earlier versions')} meta={versions.length}>
      <ul className="flex flex-col">
        {versions.map((version) => {
          // With openId missing, no version is marked as open and each can be chosen.
          const isOpen = version.id === openId
          // The open version's button is disabled unless canReopen is set, because choosing it
          // would otherwise change nothing.
          return (
            <li key={version.id}>
              <SteadyButton
                type="button"
                disabled={isOpen && !canReopen}
                onClick={() => {
                  // Noted before the host is told, so the announcement is ready as soon as openId
                  // matches.
                  setChosen(version)
                  onChoose(version)
                }}
                className="flex w-full items-center gap-2 rounded-control px-3 py-2 text-left text-ui-13 not-disabled:hover:bg-ink/6"
              >
                <span>{copy('Version {0}', version.revision_number)}</span>
                {isGeneratedRevision(version) && <StatusDot tone="ravo" title={copy('Written by Ravo')} />}
                <span className="ml-auto text-ui-12 text-ink-2">
                  {copy(scriptStatusLabel(version.status))}
                  {isOpen && ` · ${copy('open')}`}
                </span>
              </SteadyButton>
            </li>
          )
        })}
      </ul>
      <p role="status" className="sr-only">
        {chosen && chosen.id === openId && copy('Version {0} is open', chosen.revision_number)}
      </p>
    </EmptyStatePanel>
  )
}
