import { useLanguage } from '@/frontend/lib/language/language-provider'

/** Both pages show whoever is signed in; the host opens them in the Studio's own window. */
export function AgreementLine() {
  const { language, messages } = useLanguage()
  const { agreement, terms, and, privacy, agreementEnd } = messages.login
  // Japanese puts no blanks between words.
  const blank = language === 'ja' ? '' : ' '

  return (
    <p className="mt-4 text-ui-12 text-pretty text-ink-2">
      {agreement}
      {blank}
      <PolicyLink href="/terms">{terms}</PolicyLink>
      {blank}
      {and}
      {blank}
      <PolicyLink href="/privacy">{privacy}</PolicyLink>
      {agreementEnd}
    </p>
  )
}

function PolicyLink({ href, children }: { href: string; children: string }) {
  return (
    <a
      href={href}
      target="_blank"
      rel="noopener noreferrer"
      className="text-ink underline decoration-ink/30 underline-offset-2 transition-colors hover:decoration-ink"
    >
      {children}
    </a>
  )
}
