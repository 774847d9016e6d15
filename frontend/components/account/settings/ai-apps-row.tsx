/*
 * Lists the connected AI apps below the address they connect with. Two kinds of trouble share one
 * alert: a failure that the address or an app row reports through setFailure, and an error from
 * loading the list. The reported failure is shown first, and the button to try again appears only
 * for a loading error.
 */
import { useState } from 'react'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useAiAppConnections } from '@/frontend/lib/account/ai-app-connections'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { Link } from '@/frontend/lib/navigation/navigation'
import { wikiArticleHref } from '@/frontend/lib/studio-frame/guides/contextual-wiki'
import { AiAppAddress } from './ai-app-address'
import { ConnectedAiApp } from './connected-ai-app'
import { SettingsRow } from './settings-section'

/** The assistants outside of the Studio that may look into it. */
export function AiAppsRow() {
  const copy = useStudioCopy()
  // Without data or an error a skeleton stands in, and an empty list gets its own sentence. The
  // checks are separate, so a list that is already there stays visible beside a later error.
  const { data: apps, error, isFetching, refetch } = useAiAppConnections()
  /** Why an app couldn't be removed, or the address not be copied. */
  const [failure, setFailure] = useState('')
  // Falsy while there is no error, which keeps both the alert and its button away.
  const unread = error && copy(humanizeError(error, text('Couldn’t load your connected apps.')))
  // The old failure has to go first. It takes the place of the loading error in the alert, so it
  // would otherwise stay there after the list was read again.
  const readAgain = () => {
    setFailure('')
    void refetch()
  }
  return (
    <SettingsRow
      stacked
      title={copy('AI apps')}
      hint={
        <>
          {copy('Connect Cursor, Claude or ChatGPT to your studio with this address.')}{' '}
          <Link href={wikiArticleHref('mcp-server')} className="underline underline-offset-3">
            {copy('Setup guide')}
          </Link>
        </>
      }
    >
      <AiAppAddress onFailure={setFailure} />
      {(failure || unread) && (
        <div role="alert" className="mt-3 flex flex-wrap items-center gap-3 text-ui-13 text-fault">
          {failure || unread}
          {unread && (
            <StudioButton size="sm" disabled={isFetching} onClick={readAgain}>
              {copy('Try again')}
            </StudioButton>
          )}
        </div>
      )}
      {!apps && !error && <Skeleton className="mt-4 h-10" />}
      {apps?.length === 0 && (
        <p className="mt-4 text-ui-13 text-ink-2">{copy('No AI apps connected yet.')}</p>
      )}
      <div className="mt-1">
        {apps?.map((app) => (
          <ConnectedAiApp key={app.id} app={app} onFailure={setFailure} />
        ))}
      </div>
    </SettingsRow>
  )
}
