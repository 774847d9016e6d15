/*
 * Joins the session's state to the sign-in dialog and the notice inside it. A failed action
 * becomes a text kept here, which takes precedence over the session's own error until a retry
 * clears it.
 */
import { useState } from 'react'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { LoginModal } from './login-modal'
import { failureText } from './sign-in-failure'
import { SignInNotice } from './sign-in-notice'
import './horizon.css'

async function openWebLogin() {
  // Where the host provides its account bridge, that opens the browser; elsewhere this window
  // itself goes to the login page.
  if (window.tembrelAccount) await window.tembrelAccount.openWebLogin()
  else window.location.assign('/login')
}

/** Fills the window while nobody is signed in. */
export function DesktopLoginScreen() {
  const { error, signInUnavailable, emailSignInAvailable, refresh } = useDesktopSession()
  const [failure, setFailure] = useState('')
  const showFailure = (reason: unknown) => setFailure(failureText(reason))
  const text = failure || error

  const retry = () => {
    // Cleared before the check begins, so an error of the session can show through again.
    setFailure('')
    return refresh()
  }

  return (
    <div className="horizon">
      <LoginModal
        isOpen
        signInDisabled={signInUnavailable}
        desktopEmailAvailable={emailSignInAvailable}
        onSignInError={showFailure}
        notice={
          text && (
            <SignInNotice
              text={text}
              onRetry={retry}
              onBrowserSignIn={signInUnavailable ? () => openWebLogin().catch(showFailure) : undefined}
            />
          )
        }
      />
    </div>
  )
}
