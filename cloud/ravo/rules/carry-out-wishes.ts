import type { WaitingPicture } from '@/cloud/making/generations/waiting-picture'
import { sentText } from '@/cloud/records/sent-values'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import { linkTo, nameOf } from '@/cloud/writing/studio-address'
import { stripMentionTokens } from '@/frontend/lib/ravo/chat/mention-tokens'
import { AskBack } from '../ask-back'
import type { Hands } from '../hands'
import { inWords, tellUnread } from '../in-words'
import { offerModels } from '../pictures/offer-models'
import { wantedPictures } from '../pictures/wanted-pictures'
import type { Question } from '../question'
import type { Reply, Rule } from '../rule'
import { recordKinds } from '../tools/record-tools'
import { anotherOne } from '../wishes/another-one'
import { checkWishes } from '../wishes/check-wishes'
import { atHomeOf, homeFor, withHome } from '../wishes/home-for'
import { introducedName, leavesOpen, nameGiven, withName } from '../wishes/name-given'
import { beginsList } from '../wishes/read-creation'
import { politeEnd, politely, readWishes } from '../wishes/read-wishes'
import { recordsToChange } from '../wishes/records-to-change'
import { isWork, projectKindOf, type Wish, type WishedKind } from '../wishes/wish'
import { withCast } from '../wishes/with-cast'
import { castOfScene } from '../world/cast-of-scene'
import { holderOf } from './holder-of'

const everyKind = Object.keys(recordKinds)

/** Creates, renames, deletes and draws what a message asks for, in its order. Deleting waits for a yes. */
export const carryOutWishes: Rule = async (question, hands) => {
  const { store } = hands.call
  const read = wishesOf(question)
  const wishes = hands.decide(() =>
    (read.length > 0 ? read : anotherOne(question, store)).flatMap((one) => {
      const wish = withHome(one, question, store)
      return withCast(wish, atHomeOf(wish, question, store), store)
    }),
  )
  if (wishes.length === 0) {
    const isLeftOpen = question.former.at(-1)?.asksFor && leavesOpen(question.text)
    return isLeftOpen ? { content: 'Nothing was changed. Ask me again whenever you like.' } : undefined
  }
  // Once: later, a finished step may have changed the names.
  hands.decide(() => checkWishes(wishes, question, store))

  const created: StoredRecord[] = []
  const renamed: string[] = []
  const doomed: StoredRecord[] = []
  const pictures: WaitingPicture[] = []
  const takeBack: string[] = []
  /** "Her" is whom the message spoke of last, and what comes after somebody lies in the same universe. */
  let seen = question
  const see = (record: StoredRecord | undefined) => {
    seen = {
      ...seen,
      ...(record && { spokenOf: record, hasJustNamed: true }),
      universe: store.find('universe', record?.universeId ?? record?.id ?? '') ?? seen.universe,
    }
    return record
  }

  for (const wish of wishes) {
    if (wish.do === 'create') {
      const { id } = await create(wish, { question: atHomeOf(wish, seen, store), created, hands })
      const record = see(store.find(wish.kind, sentText(id)))
      if (record) {
        created.push(record)
        takeBack.push(`Delete ${nameOf(record)}`)
      }
    } else if (wish.do === 'rename') {
      const { former, ...fields } = hands.decide(() => renaming(wish, seen, store))
      await hands.use(`update_${fields.kind}`, fields.sent, `Rename ${former} to ${wish.name}`)
      const record = see(store.find(fields.kind, sentText(fields.sent.id)))
      if (record) renamed.push(`${former} is called ${linkTo(record, store)} now.`)
      takeBack.push(`Rename ${wish.name} to ${former}`)
    } else if (wish.do === 'delete') {
      const ids = hands.decide(() => recordsToChange(wish.whom, seen, store).map(({ id }) => id))
      doomed.push(...ids.flatMap((id) => see(store.find(everyKind, id)) ?? []))
    } else if (wish.do === 'draw') {
      pictures.push(...hands.decide(() => wantedPictures(wish, seen, store)))
    }
  }

  const offered = pictures.length > 0 ? await offerModels(pictures, hands) : undefined
  const unread = wishes.flatMap((wish) => (wish.do === 'other' ? wish.said : []))
  const parts = [
    created.length > 0 && `I created ${inWords(created.map((record) => linkTo(record, store)))}.`,
    ...renamed,
    offered && `Choose a model, and I begin to draw ${whatIsDrawn(pictures)}.`,
    tellUnread(unread),
    doomed.length > 0 && askToDelete(doomed, store),
  ]
  const undo = takeBack.length === 1 ? takeBack[0] : undefined
  const reply: Reply = { content: parts.filter(Boolean).join(' '), undo, ...offered }
  return doomed.length > 0 ? { ...reply, deletes: doomed.map(({ id }) => id) } : reply
}

const whatIsDrawn = (pictures: readonly WaitingPicture[]) => {
  const different = [...new Set(pictures.map(({ prompt }) => prompt.split('\n')[0] ?? ''))]
  return different.length > 3
    ? `${pictures.length} pictures`
    : inWords(different.map((shown) => shown.slice(0, 120)))
}

/** "What is she called?" – "Mara." A message that only answers this completes the one before. */
function wishesOf({ text: said, former }: Question): Wish[] {
  const text = said
    .replace(politeEnd, '')
    .replace(/ is (?:his|her|its|the|their) name\b/i, '')
    .replace(/^(?:how|what) about ([^?]+)\?$/i, '$1')
  // "Call her Mara" names nobody else.
  const isNamed = former.at(-1)?.asksFor === 'name' && introducedName(text)
  const wishes = isNamed ? [] : readWishes(said)
  const { asksFor, order = '' } = former.at(-1) ?? {}
  if (asksFor !== 'name' || wishes.length > 0 || text.length > 100 || text.endsWith('?')) return wishes
  const before = stripMentionTokens(order)
  const asked = readWishes(before)
  const name = nameGiven(
    text,
    asked.some((wish) => wish.do === 'create' && isWork(wish.kind)),
  )
  if (!name) return wishes
  const list = beginsList(before.replace(politely, ''))
  return list ? readWishes(`Create the ${list}s ${name}`) : asked.map((wish) => withName(wish, name))
}

function renaming({ whom, name }: Extract<Wish, { do: 'rename' }>, question: Question, store: Store) {
  const [record, another] = recordsToChange(whom, question, store)
  if (!record || another) throw new AskBack('Each needs a name of its own. Rename them one by one.')
  const kind = record.kind as WishedKind
  const sent: Fields = { id: record.id, [recordKinds[kind].name]: name, ...holderOf(record, store) }
  return { kind, former: nameOf(record), sent }
}

async function create(
  { kind, name, lore, format }: Extract<Wish, { do: 'create' }>,
  { question, created, hands }: { question: Question; created: readonly StoredRecord[]; hands: Hands },
): Promise<Fields> {
  const { store } = hands.call
  const holder = created.findLast((record) => record.kind === projectKindOf(kind))
  const within = hands.decide(() => ({
    ...(holder ? { universe_id: holder.universeId, project_id: holder.id } : homeFor(kind, question, store)),
    ...(kind === 'scene' && { context: castOfScene({ told: `${name}. ${lore}` }, question, store) }),
  }))
  const fields = { [recordKinds[kind].name]: name, description: lore, ...(format && { format }), ...within }
  return hands.use(`create_${kind}`, fields, `Create ${kind} “${name}”`)
}

function askToDelete(records: readonly StoredRecord[], store: Store): string {
  const named = records.map((record) => `the ${record.kind} ${linkTo(record, store)}`)
  const holdsMore = records.some(({ kind }) => ['universe', 'movie', 'book'].includes(kind))
  const what = inWords(named)
  const agree = records.some(({ kind }) => kind === 'universe') ? 'Type DELETE' : 'Say “yes”'
  return `Shall I delete ${what}${holdsMore ? ', with all that lies in it' : ''}? This can’t be undone. ${agree} if you are sure.`
}
