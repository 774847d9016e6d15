import { AgentChatWidget } from '@/frontend/components/ravo/agent-chat-widget'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** A page for the chat with Ravo alone. */
export function AgentPage() {
  const copy = useStudioCopy()
  return (
    <section
      aria-label={copy('Ravo chat workspace')}
      data-onboarding-target="studio-agent-workspace"
      className="flex min-h-0 grow flex-col"
    >
      <AgentChatWidget fullPageMode />
    </section>
  )
}
