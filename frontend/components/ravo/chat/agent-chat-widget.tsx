/*
 * Connects the chat's store with the page around it, then shows the chat as a whole page or as a
 * panel. The page's props, its path, the translator and the error toast are handed over together,
 * and prompts from elsewhere go to the store's ask action.
 */
import { useEffect } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePathname } from '@/frontend/lib/navigation/navigation'
import { onAskRavo } from '@/frontend/lib/ravo/chat/ask-ravo'
import type { ChatSurroundings } from '@/frontend/lib/ravo/chat/ravo-chat'
import { PageChat } from './page-chat'
import { type ChatFocus, PanelChat } from './panel-chat'
import { useOtherAssistants } from './use-other-assistants'
import { useOpenRavoChat } from './use-ravo-chat'
import './ravo.css'

/**
 * These three are filled in below from hooks and the toast, so a caller can't pass them.
 */
interface AgentChatWidgetProps extends Omit<ChatSurroundings, 'path' | 'copy' | 'report'> {
  /**
   * Spread into the panel and unused on the full page. If it is missing, the spread adds no props.
   */
  focus?: ChatFocus
  /** On the page that Ravo has for itself. */
  fullPageMode?: boolean
}

/** The chat with Ravo, beside a page or on its own. */
export function AgentChatWidget({ focus, fullPageMode = false, ...page }: AgentChatWidgetProps) {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  const path = usePathname()
  // Runs after every render for want of a dependency list, so the store gets the current path and
  // translator without a list to keep up.
  useEffect(() => actions.surround({ ...page, path, copy, report: toast.error }))
  useEffect(() => onAskRavo(actions.ask), [actions])
  useOtherAssistants()
  return fullPageMode ? <PageChat /> : <PanelChat {...focus} />
}
