import { linkTo, nameOf } from '@/cloud/writing/studio-address'
import { inWords } from '../in-words'
import type { Rule } from '../rule'
import { type RecordKindName, recordKinds } from '../tools/record-tools'
import { holderOf } from './holder-of'

export const agreement =
  /^(?:y|yes|yeah|yep|sure|ok(?:ay)?|do it|go ahead|delete (?:it|them|him|her)|confirm(?:ed)?)(?:,? (?:please|i am sure|i['’]m sure|do it|go ahead|delete (?:it|them|him|her)))*[.!]*$/i
const refusal = /^(?:no|nope|don['’]t|do not|stop|cancel|keep (?:it|them|him|her))\b[^?]{0,40}$/i

/** A whole world takes more than a yes, as on its page. */
const agreementForWorlds = /^delete[.!]*$/i

/** Deletes what Ravo has just asked about. Whatever else is said instead, nothing is deleted. */
export const agreedDeletion: Rule = async ({ text, former }, hands) => {
  const { store } = hands.call
  const ids = former.at(-1)?.deletes ?? []
  if (ids.length === 0) return undefined
  if (refusal.test(text)) return { content: 'Nothing was deleted.' }
  const worlds = ids.flatMap((id) => store.find('universe', id) ?? [])
  const isWorld = worlds.length > 0
  if (isWorld && agreement.test(text)) {
    const named = inWords(worlds.map((world) => linkTo(world, store)))
    return {
      content: `With ${named}, all that lies in it goes, too. Type DELETE if you are sure.`,
      deletes: ids,
    }
  }
  if (!(isWorld ? agreementForWorlds : agreement).test(text)) return undefined

  const doomed = hands.decide(() =>
    ids.flatMap((id) => {
      const record = store.find(Object.keys(recordKinds), id)
      if (!record) return []
      const kind = record.kind as RecordKindName
      const name = nameOf(record)
      return [{ kind, name, fields: { id, [recordKinds[kind].name]: name, ...holderOf(record, store) } }]
    }),
  )
  if (doomed.length === 0) return { content: 'That was gone already.' }
  for (const { kind, name, fields } of doomed) {
    await hands.use(`delete_${kind}`, fields, `Delete ${kind} “${name}”`)
  }
  return {
    content: `${inWords(doomed.map(({ name }) => name))} ${doomed.length === 1 ? 'is' : 'are'} deleted.`,
  }
}
