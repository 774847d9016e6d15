import { parsePanelScript, withPanels } from '@/frontend/lib/writing/texts/panel-script'
import { carryOutWishes } from '../directing/carry-out-wishes'
import type { PlanWish } from '../directing/planned-shot'
import { readParts } from '../directing/read-wishes'
import { isAboutShots, isOfKnownShots } from '../directing/shot-verbs'
import { sentencesOf } from '../talk/sentences'
import { headline } from './scene-script'

export interface ChangedPanels {
  content: string
  /** What wasn't understood, in the person's words. */
  unread: string[]
}

/** Carries out what a note asks of single Shots or panels of a script. Nothing where it wants something else. */
export function changePanels(script: string, note: string): ChangedPanels | undefined {
  const panels = parsePanelScript(script).map(({ headerTitle, body, durationSeconds = 0 }, place) => ({
    proposal_shot_id: `${place}`,
    disposition: 'CREATE' as const,
    proposed_position: place,
    label: headerTitle,
    purpose: '',
    direction: body,
    intended_duration: durationSeconds,
  }))
  const titles = panels.map(({ label }) => label)
  const parts = sentencesOf(note).flatMap((sentence) =>
    isAboutShots(sentence, titles)
      ? readParts(sentence, panels).map(({ words, wishes }) => ({
          words,
          wishes: wishes.filter((wish) => isAboutText(wish) && !mayMeanLess(wish, words)),
        }))
      : [{ words: sentence.replace(/[.!?]+$/, ''), wishes: [] }],
  )
  const told = parts.flatMap(({ wishes }) => wishes).map(inSentence)
  const unread = parts.flatMap(({ words, wishes }) => (wishes.length === 0 ? [words] : []))
  if (told.length === 0 || panels.length === 0) return undefined

  const ids = panels.map(({ proposal_shot_id: id }) => id)
  const { planned, order } = carryOutWishes({ planned: panels, order: ids }, ids, told)
  const changed = order.flatMap((id) => planned.find((panel) => panel.proposal_shot_id === id) ?? [])
  if (changed.length === 0) return undefined
  const isTimed = panels.some(({ intended_duration: seconds }) => seconds > 0)
  const content = withPanels(
    script,
    changed.map(({ label, direction = '', intended_duration: seconds }) => ({
      headerTitle: label ?? headline(direction),
      body: direction,
      ...(isTimed && { durationSeconds: seconds ?? 0 }),
    })),
  )
  return { content, unread }
}

/** A new panel tells a whole sentence. */
const inSentence = (wish: PlanWish): PlanWish =>
  wish.do === 'add'
    ? { ...wish, to: { ...wish.to, direction: wish.purpose.replace(/(?<=[\p{L}\p{N}])$/u, '.') } }
    : wish

/** "Remove the letter" may mean the letter itself, and not all of the panel that is called so. */
const mayMeanLess = (wish: PlanWish, words: string) => wish.do === 'remove' && !isOfKnownShots(words)

/** How a Shot is filmed stands in its storyboard. */
const isAboutText = (wish: PlanWish): boolean =>
  wish.do === 'set'
    ? wish.to.direction !== undefined || wish.to.intended_duration !== undefined
    : wish.do !== 'keep fields'
