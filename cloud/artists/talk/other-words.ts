/** What people ask by one word, and stories tell by others. */
const otherWords: readonly (readonly [asked: RegExp, told: string])[] = [
  [/siblings?/, 'brother sister'],
  [/parents|family|folks/, 'mother father mère père brother sister'],
  [/dad(?:dy)?/, 'father'],
  [/mum(?:my)?|mom(?:my)?/, 'mother'],
  [/pets?/, 'dog cat rat horse bird parrot'],
  [/kids/, 'children son daughter'],
  [/married|spouse/, 'wife husband wedding'],
  [/Geschwister/, 'Bruder Schwester'],
  [/Eltern|Familie/, 'Mutter Vater Bruder Schwester'],
  [/Papa/, 'Vater'],
  [/Mama/, 'Mutter'],
  [/Haustiere?/, 'Hund Katze Ratte Pferd Vogel'],
  [/verheiratet/, 'Frau Mann Ehemann Hochzeit'],
  [/famille/, 'mère père frère sœur'],
  [/familia|padres/, 'madre padre hermano hermana'],
  [/mascotas?/, 'perro gato caballo pájaro'],
  [/famiglia|genitori/, 'madre padre fratello sorella'],
  [/família|pais/, 'mãe pai irmão irmã'],
  [/兄弟/, '兄 弟 姉 妹'],
]

/**
 * The lookarounds ask that no letter touch the word, and unlike \b they also know "é" or "ß" as
 * letters: "dad" is replaced, "Dadaism" isn't. The brackets hold the alternatives of a row
 * together. Just the source of each row is taken over, so a flag set up there has no effect. The
 * rows run in order over one text, so a later row also sees words that an earlier one put in.
 */
const patterns = otherWords.map(
  ([asked, told]) => [new RegExp(`(?<!\\p{L})(?:${asked.source})(?!\\p{L})`, 'giu'), told] as const,
)

/** "Do you have siblings?" as "Do you have brother sister?" */
export const inOtherWords = (question: string): string =>
  patterns.reduce((text, [asked, told]) => text.replace(asked, told), question)
