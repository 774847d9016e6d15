import { Markdown } from '@/frontend/components/lore/markdown'
import type { AgentMessage } from '@/frontend/lib/assistant/agent-records'
import { cn } from '@/frontend/lib/styling/cn'
import { ActionSteps } from './action-steps'

/** What somebody has said, with all that came of it. */
export function MessageBubble({ message }: { message: AgentMessage }) {
  const { role, content = '', actions = [] } = message
  return (
    <div className={cn('text-ui-13', role === 'user' && 'ml-8 rounded-surface bg-ink/6 px-3 py-2')}>
      <Markdown>{content}</Markdown>
      <ActionSteps items={actions} />
    </div>
  )
}
