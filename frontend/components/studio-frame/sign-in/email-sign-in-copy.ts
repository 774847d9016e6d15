import type { LanguageCode } from '@/frontend/lib/language/languages'

/** Texts of signing in by e-mail: the button on the login screen, the field where people are invited. */
export const emailSignInCopy: Record<LanguageCode, { browser: string; email: string }> = {
  en: { browser: 'Continue in browser', email: 'Email address' },
  fr: { browser: 'Continuer dans le navigateur', email: 'Adresse e-mail' },
  pt: { browser: 'Continuar no navegador', email: 'Endereço de e-mail' },
  es: { browser: 'Continuar en el navegador', email: 'Correo electrónico' },
  it: { browser: 'Continua nel browser', email: 'Indirizzo email' },
  de: { browser: 'Im Browser fortfahren', email: 'E-Mail-Adresse' },
  ja: { browser: 'ブラウザで続ける', email: 'メールアドレス' },
}
