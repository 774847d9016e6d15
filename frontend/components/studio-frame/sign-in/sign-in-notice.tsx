/*
 * Shows why signing in isn't possible, with a button to check again and, if the parent passes a
 * handler, one to sign in through the browser. The retry button is off while its check runs.
 */
import { CircleAlert } from 'lucide-react'
import { useState } from 'react'
import { SteadyButton } from '@/frontend/components/ui/steady-button'
import { useLanguage } from '@/frontend/lib/language/language-provider'

interface SignInNoticeProps {
  /**
   * Goes through `copy` when it is drawn, so the parent hands over the sentence as it is.
   */
  text: string
  /**
   * The promise has to last as long as the check, since its end is what turns the button on again.
   */
  onRetry: () => Promise<void>
  /** Only where the service offers no sign-in from this application. */
  onBrowserSignIn?: () => void
}

/**
 * Shared by both buttons, so they look alike although they are different components.
 */
const linkClasses =
  'rounded-[4px] text-ui-13 font-medium text-ink underline decoration-ink/30 underline-offset-3 transition-colors hover:decoration-ink disabled:text-ink-2 disabled:no-underline'

export function SignInNotice({ text, onRetry, onBrowserSignIn }: SignInNoticeProps) {
  const { copy, messages } = useLanguage()
  const { login } = messages
  // Holds back only the retry; the browser button can be pressed meanwhile.
  const [retrying, setRetrying] = useState(false)

  const retry = async () => {
    setRetrying(true)
    await onRetry()
    setRetrying(false)
  }

  return (
    <div role="alert" className="mt-6 flex gap-3 rounded-control bg-fault/10 p-3.5">
      <CircleAlert aria-hidden className="mt-px size-4 shrink-0 text-fault" />
      <div className="min-w-0">
        <p className="text-ui-13 text-pretty text-ink">{copy(text)}</p>
        <div className="mt-2 flex flex-wrap gap-x-4 gap-y-1">
          <SteadyButton
            type="button"
            className={linkClasses}
            disabled={retrying}
            onClick={() => void retry()}
          >
            {login.retryConnection}
          </SteadyButton>
          {onBrowserSignIn && (
            <button type="button" className={linkClasses} onClick={onBrowserSignIn}>
              {login.browserSignIn}
            </button>
          )}
        </div>
      </div>
    </div>
  )
}
