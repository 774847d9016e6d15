/*
 * Draws the sign-in dialog and runs the sign-in that its one main button starts. A press marks the
 * button busy, starts the host's sign-in and then refreshes the session; a failure goes to the
 * parent, which can pass it back as the notice. The button's label depends first on whether a
 * sign-in is running, then on whether e-mail is offered.
 */
import { useState, type ReactNode } from 'react'
import { BrandLockup } from '@/frontend/components/ui/brand-lockup'
import { LanguageMenu } from '@/frontend/components/ui/language-menu'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { useModalSurface } from '@/frontend/components/ui/modal-surface'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { startDesktopSignIn, useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { cn } from '@/frontend/lib/styling/cn'
import { AgreementLine } from './agreement-line'
import { emailSignInCopy } from './email-sign-in-copy'
import { GoogleMark } from './google-mark'

interface LoginModalProps {
  isOpen: boolean
  /**
   * Turns off only the main button. The dialog and its notice stay usable, so another way in can
   * still be offered.
   */
  signInDisabled: boolean
  /** The service also signs people in by e-mail, so the button names no provider. */
  desktopEmailAvailable: boolean
  notice?: ReactNode
  /**
   * Receives whatever was thrown, not necessarily an Error, so the parent has to turn it into
   * words.
   */
  onSignInError: (reason: unknown) => void
}

/** The only way on is to sign in, so nothing closes this dialog. */
export function LoginModal({
  isOpen,
  signInDisabled,
  desktopEmailAvailable,
  notice,
  onSignInError,
}: LoginModalProps) {
  const { language, messages } = useLanguage()
  const { refresh } = useDesktopSession()
  const [signingIn, setSigningIn] = useState(false)
  // Held here and not in the menu, because the dialog must know when to leave the keyboard to it.
  const [languageMenuOpen, setLanguageMenuOpen] = useState(false)
  // The close handler is empty, and Escape and the backdrop are both switched off to match. While
  // the language menu is open, the dialog suspends its own keyboard handling.
  const { titleId, dialog, backdrop } = useModalSurface(isOpen, () => {}, {
    initialFocus: 'container',
    closeOnEscape: false,
    closeOnBackdrop: false,
    suspendKeyboard: languageMenuOpen,
  })
  const { login } = messages

  const signIn = async () => {
    setSigningIn(true)
    try {
      // The order matters: the session can only show a new user once the sign-in has finished, so
      // the refresh comes second. If the sign-in is rejected, the refresh is skipped.
      await startDesktopSignIn()
      // A user ends this screen. Without one, the button has to come back.
      await refresh()
    } catch (error) {
      console.error('Error signing in with Google:', error)
      onSignInError(error)
    }
    // Placed after the `catch`, so it runs on success and on failure alike, and not before the
    // refresh has ended.
    setSigningIn(false)
  }

  // Must stay below the hooks, which React expects to run whether the dialog is open or not.
  if (!isOpen) return null
  return (
    <div
      {...backdrop}
      className={cn('fixed inset-0 grid place-items-center bg-black/65 p-4', menuZIndex.overlay)}
    >
      <div
        {...dialog}
        lang={language}
        className="max-h-[calc(100dvh-2rem)] w-full max-w-[420px] overflow-y-auto rounded-sheet bg-surface-1 p-8 shadow-floating outline-none [word-break:auto-phrase]"
      >
        <BrandLockup size="sm" tagline={login.tagline} />
        <h1 id={titleId} className="mt-8 text-ui-24">
          {login.title}
        </h1>
        <p className="mt-2 text-ui-15 text-balance text-ink-2">{login.description}</p>
        {notice}
        <StudioButton
          variant="primary"
          size="lg"
          className="mt-6 w-full"
          disabled={signInDisabled}
          aria-busy={signingIn}
          onClick={() => void signIn()}
        >
          {signingIn ? (
            <>
              <Spinner size="sm" />
              {login.signingIn}
            </>
          ) : desktopEmailAvailable ? (
            emailSignInCopy[language].browser
          ) : (
            <>
              <GoogleMark />
              {login.google}
            </>
          )}
        </StudioButton>
        <AgreementLine />
        <div className="mt-8">
          <LanguageMenu open={languageMenuOpen} onOpenChange={setLanguageMenuOpen} />
        </div>
      </div>
    </div>
  )
}
