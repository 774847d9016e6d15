/*
 * Draws the logo and a message in the chosen language. The status role lets screen readers
 * announce the message, and aria-busy marks the page as unfinished.
 */
import { LogoMark } from '@/frontend/components/ui/logo-mark'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import '@/frontend/components/ui/desktop-start.css'

/** Shows while nobody knows yet who is signed in. */
export function ConnectingScreen() {
  const { language, messages } = useLanguage()
  return (
    <main aria-busy lang={language} className="desktop-start flex flex-col items-center gap-4">
      <LogoMark size={40} />
      <p role="status">{messages.login.connecting}</p>
    </main>
  )
}
