/*
 * Answers two questions about a film. The first times each scripted scene panel by panel and names
 * the one whose moments last longest, along with scenes without speech or script. The second
 * builds a logline from what is stored: the opening sentence of the description, then what the
 * hero wants and what somebody tied to the hero wants. If none of these is written, it asks for
 * them and links to where they belong.
 */
import { sentencesOf } from '@/cloud/artists/talk/sentences'
import type { WorldRecord } from '@/cloud/writing/read-world'
import { speaksOf } from '@/cloud/writing/speaks-of'
import { spokenLines } from '@/cloud/writing/spoken-lines'
import { ofKind, otherEnd, tiesOf } from '@/cloud/writing/story-facts'
import { linkTo, studioAddress } from '@/cloud/writing/studio-address'
import { getPanelDuration, parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { inLines } from '../world/tell-about'
import { partsOf } from './next-steps'
import { type Asked, prompt, promptsAbout } from './studio-prompt'

export const moviePrompts = promptsAbout(
  ['movie'],
  [
    prompt('Where does this movie lose momentum?', 'counted', slowestScene),
    prompt('Draft a one-paragraph logline', 'drafted', logline),
  ],
)

/**
 * Rounds to one tenth: 2.345 becomes “2.3 s”.
 */
const seconds = (amount: number) => `${Math.round(amount * 10) / 10} s`

function slowestScene(asked: Asked) {
  const scenes = partsOf(asked).flatMap((scene) => {
    const panels = parsePanelScript(scene.script)
    // Scenes without panels are left out here, which also keeps the division for `pace` from
    // dividing by zero.
    if (panels.length === 0) return []
    const length = panels.reduce((sum, panel) => sum + getPanelDuration(panel), 0)
    return [
      {
        scene,
        panels: panels.length,
        length,
        pace: length / panels.length,
        lines: spokenLines(scene.script).length,
      },
    ]
  })
  // With a single scene there is nothing to compare, and it would be called the slowest of one.
  if (scenes.length < 2) {
    return {
      content:
        'That takes at least two scenes with a script, panel by panel. Then I compare how long their moments last.',
    }
  }
  // Slowest means the longest average moment, not the longest scene.
  const slowest = scenes.toSorted((one, other) => other.pace - one.pace)[0]
  // The average of the whole film is taken over all panels, not over the scenes' averages. Two
  // panels in 10 s and eight in 16 s have paces of 5 and 2, but the film's is 26 / 10 = 2.6.
  const all =
    scenes.reduce((sum, { length }) => sum + length, 0) / scenes.reduce((sum, { panels }) => sum + panels, 0)
  const silent = scenes.filter(({ lines }) => lines === 0)
  // Only blank scripts count as unwritten. A scene with text but no panels is neither timed above
  // nor listed here.
  const unwritten = partsOf(asked).filter(({ script }) => !script.trim())
  const lines = [
    slowest &&
      `${linkTo(slowest.scene, asked.store)} is the slowest: its moments last ${seconds(slowest.pace)} on average, those of the whole film ${seconds(all)}.`,
    silent.length > 0 &&
      `Nobody speaks in ${silent.map(({ scene }) => linkTo(scene, asked.store)).join(', ')}.`,
    unwritten.length > 0 &&
      `After ${linkTo(scenes.at(-1)?.scene ?? asked.about, asked.store)} the story stops: ${unwritten.map((scene) => linkTo(scene, asked.store)).join(' and ')} ${unwritten.length === 1 ? 'has' : 'have'} no script.`,
  ].filter((line): line is string => Boolean(line))
  return { content: inLines(lines) }
}

function logline({ about, world, store }: Asked) {
  // The text in which to look for a hero: the film's description and the scripts of the scenes
  // directly under it.
  const story = `${String(about.fields.description)}\n${ofKind(world, 'scene')
    .filter(({ parentId }) => parentId === about.id)
    .map(({ script }) => script)
    .join('\n')}`
  const cast = ofKind(world, 'character')
  // A character with the role `lead` wins even if the story never names them; otherwise it is the
  // first of the cast whom the story speaks of.
  const hero =
    cast.find(({ fields }) => fields.role === 'lead') ?? cast.find((person) => speaksOf(story, person))
  const [premise] = sentencesOf(about.fields.description)
  // The first character tied to the hero who has a motivation. The kind of tie doesn't matter, so
  // it can as well be a friend.
  const rival =
    hero &&
    tiesOf(world, hero)
      .map((tie) => otherEnd(tie, hero))
      .find(({ kind, fields }) => kind === 'character' && fields.motivation)
  // Missing parts drop out, so one of the three is enough for an answer.
  const told = [premise, hero && wantOf(hero), rival && wantOf(rival)].filter(Boolean).join(' ')
  if (told) return { content: told }
  const lore = `[the lore of the film](${studioAddress(about, store)}/edit)`
  const want = hero ? `, or what ${linkTo(hero, store)} wants, under “Motivation” in their details` : ''
  return {
    content: `Nothing says yet what ${linkTo(about, store)} is about. Write it in one sentence in ${lore}${want}. Then ask me again, and I make a logline of it.`,
  }
}

/** "Tove Aldern, lamplighter, wants to keep every lamp burning." */
function wantOf({ name, fields }: WorldRecord): string {
  const want = sentencesOf(fields.motivation)[0] ?? ''
  if (!want) return ''
  // Only an occupation of a single word fits between the commas. “Lamplighter” becomes “,
  // lamplighter,”, while “Keeper of lamps” is left out.
  const work =
    typeof fields.occupation === 'string' && /^\w+$/.test(fields.occupation)
      ? `, ${fields.occupation.toLowerCase()},`
      : ''
  // Adds “to” only where the motivation doesn't begin with it, and lowers the first letter. “Find
  // her brother.” and “To find her brother.” both end as “wants to find her brother.”
  return `${name}${work} wants ${/^to /i.test(want) ? '' : 'to '}${want.charAt(0).toLowerCase()}${want.slice(1)}`
}
