import type { LanguageCode } from '@/frontend/lib/language/languages'

type Phrase = Record<LanguageCode, string>

/** What any character says when their story has no words for it. */
export const phrases = {
  introduction: {
    en: 'I am {0}.',
    de: 'Ich bin {0}.',
    es: 'Soy {0}.',
    fr: 'Je suis {0}.',
    it: 'Sono {0}.',
    pt: 'Sou {0}.',
    ja: '{0}です。',
  },
  secret: {
    en: 'I don’t talk about that. Ask me something else.',
    de: 'Darüber spreche ich nicht. Frag mich etwas anderes.',
    es: 'De eso no hablo. Pregúntame otra cosa.',
    fr: 'Je n’en parle pas. Demande-moi autre chose.',
    it: 'Di questo non parlo. Chiedimi altro.',
    pt: 'Disso eu não falo. Pergunte outra coisa.',
    ja: 'そのことは話しません。ほかのことを聞いてください。',
  },
  unknown: {
    en: 'That I can’t tell you.',
    de: 'Das kann ich dir nicht sagen.',
    es: 'Eso no te lo sé decir.',
    fr: 'Ça, je ne saurais te le dire.',
    it: 'Questo non te lo so dire.',
    pt: 'Isso eu não sei dizer.',
    ja: 'それは、わかりません。',
  },
  andYou: {
    en: 'And you?',
    de: 'Und du?',
    es: '¿Y tú?',
    fr: 'Et toi ?',
    it: 'E tu?',
    pt: 'E você?',
    ja: 'あなたは？',
  },
} satisfies Record<string, Phrase>
