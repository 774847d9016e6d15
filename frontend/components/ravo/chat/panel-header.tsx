/*
 * Heads the panel with a line on what the page is about and the buttons that steer the chat.
 * Settings and kept chats are two values of the same `panel` state, so they cannot both be open,
 * and each button reads from there whether it is active. Closing is left to the caller, while the
 * full page is a plain link.
 */
import { History, Maximize2, Settings, SquarePen, X } from 'lucide-react'
import { RavoBrandMark } from '@/frontend/components/entity-marks/ravo-brand-mark'
import { ActionClusterButton, actionClusterIconButtonClass } from '@/frontend/components/ui/action-cluster'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { RavoPanelContext } from '@/frontend/lib/ravo/chat/panel-context'
import { useIsRavoBusy, useOpenRavoChat, useRavoChat } from './use-ravo-chat'

/**
 * A subject that is empty or only spaces leaves the context line out, although the line itself is
 * built from `kind` and `name`.
 */
export function PanelHeader({ context, onClose }: { context: RavoPanelContext; onClose: () => void }) {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  const isInSettings = useRavoChat(({ panel }) => panel === 'settings')
  return (
    <header className="flex h-13 shrink-0 items-center gap-2.5 border-b border-hairline pr-2.5 pl-3.5">
      <RavoBrandMark compact />
      <div className="min-w-0 grow">
        <h2 className="text-ui-13 font-semibold">Ravo</h2>
        {context.subject.trim() && <ContextLine {...context} />}
      </div>
      <RavoChatToggles />
      <ActionClusterButton
        title={copy('Settings')}
        active={isInSettings}
        aria-expanded={isInSettings}
        onClick={() => actions.toggle('settings')}
      >
        <Settings aria-hidden />
      </ActionClusterButton>
      <Tooltip label={copy('Open full Ravo')}>
        <Link
          href="/studio/agent"
          aria-label={copy('Open full Ravo')}
          className={actionClusterIconButtonClass}
        >
          <Maximize2 aria-hidden />
        </Link>
      </Tooltip>
      <ActionClusterButton title={copy('Close Ravo')} onClick={onClose}>
        <X aria-hidden />
      </ActionClusterButton>
    </header>
  )
}

function ContextLine({ kind, name, preamble }: RavoPanelContext) {
  const copy = useStudioCopy()
  const kindName = copy(kind === 'Composition' ? 'Film composition' : kind)
  const line = name ? `${kindName} · ${name}` : kindName
  // The preamble joins the tooltip only if it adds something. For kind `Scene` and name `Harbour`,
  // the preambles `Harbour` and `Scene · Harbour` are dropped, while `Harbour at night` gives
  // `Scene · Harbour — Harbour at night`. The comparison uses the raw `kind`, not the wording
  // shown.
  const saysMore = preamble && preamble !== name && preamble !== `${kind} · ${name}`
  return (
    <Tooltip label={saysMore ? `${line} — ${preamble}` : line}>
      <p className="-mt-0.5 truncate text-ui-11 text-ink-2">{line}</p>
    </Tooltip>
  )
}

/** The kept chats, and a new one. */
export function RavoChatToggles() {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  // Being busy blocks only the start of a new chat; the list of kept chats can still be opened and
  // closed.
  const isBusy = useIsRavoBusy()
  const areShown = useRavoChat(({ panel }) => panel === 'conversations')
  return (
    <>
      <ActionClusterButton
        title={copy(areShown ? 'Hide chats' : 'Show chats')}
        active={areShown}
        aria-expanded={areShown}
        onClick={() => actions.toggle('conversations')}
      >
        <History aria-hidden />
      </ActionClusterButton>
      {!areShown && (
        <ActionClusterButton
          title={copy('New chat')}
          disabled={isBusy}
          onClick={actions.startNewConversation}
        >
          <SquarePen aria-hidden />
        </ActionClusterButton>
      )}
    </>
  )
}
