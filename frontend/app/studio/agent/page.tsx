import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'

/**
 * Made once, outside the component: inside AgentPage it would be a new component type on each
 * render, and React would remount the chat.
 */
const AgentChatWidget = lazyScreen(
  () => import('@/frontend/components/ravo/chat/agent-chat-widget'),
  'AgentChatWidget',
  () => <Spinner variant="gray" className="m-auto" />,
)

/** A page for the chat with Ravo alone. */
export function AgentPage() {
  const copy = useStudioCopy()
  return (
    <section
      aria-label={copy('Ravo chat workspace')}
      data-onboarding-target={onboardingTargets.agentWorkspace}
      className="flex min-h-0 grow flex-col"
    >
      <AgentChatWidget fullPageMode />
    </section>
  )
}
