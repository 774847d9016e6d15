import type { Store, StoredRecord } from '@/cloud/records/store'
import { linkTo, nameOf } from '@/cloud/writing/studio-address'
import { normalizeContext } from '@/frontend/lib/records/scene'
import { inWords } from '../in-words'
import type { Question } from '../question'
import type { Rule } from '../rule'
import { politely } from '../wishes/read-wishes'
import { theOnlyOne } from '../wishes/the-only-one'
import { onlyNames } from '../world/only-names'
import { whoIsMeant } from '../world/who-is-meant'
import { holderOf } from './holder-of'

const adding = /^(?:add|put|bring) (.+?) (?:in)?to (.+?)[.!]*$/i
const lists = { character: 'characters', place: 'places', item: 'items' } as const

/** "Add Mara to the scene": whoever belongs to a scene is a reference for its shots. */
export const addToScene: Rule = async (question, hands) => {
  const { store } = hands.call
  const [, who = '', where = ''] = adding.exec(question.text.replace(politely, '')) ?? []
  if (!who) return undefined
  const ids = hands.decide(() => {
    const found = whoIsMeant(who, question, store, Object.keys(lists))
    return {
      scene: sceneCalled(where, question, store)?.id ?? '',
      added: onlyNames(who, found) ? found.map(({ id }) => id) : [],
    }
  })
  const scene = store.find('scene', ids.scene)
  const added = ids.added.flatMap((id) => store.find(Object.keys(lists), id) ?? [])
  if (!scene || added.length === 0) return undefined

  const context = normalizeContext(scene.fields.context)
  for (const record of added) {
    const list = lists[record.kind as keyof typeof lists]
    const others = context[list].filter(({ id }) => id !== record.id)
    context[list] = [...others, { id: record.id, name: nameOf(record) }]
  }
  const names = inWords(added.map(nameOf))
  const fields = { id: scene.id, title: nameOf(scene), context, ...holderOf(scene, store) }
  await hands.use('update_scene', fields, `Add ${names} to ${nameOf(scene)}`)
  const links = inWords(added.map((record) => linkTo(record, store)))
  return { content: `${links} ${added.length === 1 ? 'belongs' : 'belong'} to ${linkTo(scene, store)} now.` }
}

function sceneCalled(where: string, question: Question, store: Store): StoredRecord | undefined {
  const { shown, shot } = question
  if (/^(?:it|(?:this|the) scene)$/i.test(where)) {
    if (shown?.kind === 'scene') return shown
    const open = store.find('storyboard', shot?.parentId ?? '')?.parentId
    if (open) return store.find('scene', open)
  }
  const named = whoIsMeant(where, { ...question, mentioned: [] }, store, ['scene'])
  if (named.length === 1 && onlyNames(where, named)) return named[0]
  const only = theOnlyOne(where, question, store)
  return only?.kind === 'scene' ? only : undefined
}
