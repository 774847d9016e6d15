import { sentText } from '@/cloud/records/sent-values'
import type { StoredRecord } from '@/cloud/records/store'
import { speaksOf } from './speaks-of'

const word = (words: string) => String.raw`(?<!\p{L})(?:${words})(?!\p{L})`

const they = 'they|them|both|beide|elles|ils|ell[oa]s|loro|el[ea]s|amb[oa]s|entramb[ie]'

/** Without those that are articles as well, such as "il" and "el". */
const pronouns = {
  female: new RegExp(`${word('she|her|elle|ella|lei|ela')}|彼女`, 'iu'),
  male: new RegExp(`${word('he|his|him|er|él|ele')}|彼(?!女|ら)`, 'iu'),
  any: new RegExp(`${word(`${they}|their|sie|lui`)}|彼ら|二人`, 'iu'),
}

/** At least two, though the text before may have told of one of them only. */
const several = new RegExp(`${word(`${they}|gemeinsam|zusammen`)}|彼ら|二人`, 'iu')

/** Whom each text means by "she" or "both", where it names nobody: those of whom the last ones before it told. */
export function peopleMeant(texts: readonly string[], characters: readonly StoredRecord[]): StoredRecord[][] {
  const named = texts.map((text) =>
    characters.filter(({ kind, fields }) => speaksOf(text, { kind, name: sentText(fields.name) })),
  )
  return texts.map((text, at) => {
    const [she, he, any] = [pronouns.female, pronouns.male, pronouns.any].map((said) => said.test(text))
    if (named[at]?.length || !(she || he || any)) return []
    const others = any || she === he ? undefined : she ? 'male' : 'female'
    const lastOf = (isMeant: (one: StoredRecord) => boolean) =>
      named
        .slice(0, at)
        .map((people) => people.filter(isMeant))
        .findLast(({ length }) => length > 0) ?? []
    const last = lastOf(({ fields }) => !others || fields.gender !== others)
    if (last.length !== 1 || !several.test(text)) return last
    return [...last, ...lastOf((one) => !last.includes(one)).slice(0, 1)]
  })
}
