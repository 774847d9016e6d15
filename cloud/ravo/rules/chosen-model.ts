/*
 * Starts the pictures that a chat holds back until a model is named. The choice comes as a JSON
 * reply or as a short typed phrase, and both become one model and a list of picture ids. The ids
 * are matched against the pictures of earlier messages, those with a successful generation are
 * dropped, and the rest are ordered one after another.
 */
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import { IMAGE_MODEL_OPTIONS } from '@/frontend/lib/making/models/image-models'
import type { AgentMessage } from '@/frontend/lib/ravo/chat/agent-records'
import { isModelChoiceReply } from '@/frontend/lib/ravo/chat/model-choice'
import { parseRecord } from '@/frontend/lib/values/json-record'
import { whereTheyGo } from '../pictures/where-they-go'
import type { Question } from '../question'
import type { Rule } from '../rule'

/**
 * Begins the pictures that wait in this chat, each once. Of the message only the model counts, and which of them it is
 * for: what is drawn stands in the chat.
 */
export const chosenModel: Rule = async (question, hands) => {
  const choice = sentChoice(question) ?? saidChoice(question)
  if (!choice) return undefined
  const { former, unseen = [] } = question
  const waiting = former.flatMap(({ pictures = [] }) => pictures).filter(({ id }) => choice.ids.includes(id))
  // `unseen` messages count here too, or a picture begun in one of them would be drawn a second
  // time.
  const begun = new Set([...former, ...unseen].flatMap(begunPictures))
  const left = waiting.filter(({ id }) => !begun.has(id))
  if (left.length === 0) {
    const content =
      waiting.length > 0
        ? 'These pictures were made already. Ask once more if you want others.'
        : 'I don’t know what to draw with it. Say “Draw …” first.'
    return { content }
  }
  for (const picture of left) {
    const tool = picture.shot ? 'generate_frame' : 'generate_image'
    await hands.use(tool, { ...picture, model: choice.model }, `Draw ${picture.prompt}`)
  }
  return { content: `Generation queued.${whereTheyGo(left, hands.call.store)}` }
}

interface Choice {
  model: string
  ids: string[]
}

function sentChoice({ text }: Question): Choice | undefined {
  if (!isModelChoiceReply(text)) return undefined
  const { action, actions } = parseRecord(/```json([\s\S]*?)```/.exec(text)?.[1]?.trim() ?? '')
  // A reply holds either a list of actions or a single one. The model of the first goes for all
  // the ids.
  const sent = (Array.isArray(actions) ? actions : [action]).map((one) =>
    sentRecord(sentRecord(one).arguments),
  )
  return { model: sentText(sent[0]?.model), ids: sent.map(({ request_id }) => sentText(request_id)) }
}

const choosing =
  /\b(?:yes|ok(?:ay)?|please|use|take|try|choose|pick|go|with|the|model|then|draw|it|them|i['’]?d like|i want|let['’]?s)\b/g

/** "Flux, please." answers the card that was shown last. "Is Flux expensive?" doesn't, and costs nothing. */
function saidChoice({ text, former }: Question): Choice | undefined {
  const pictures = former.at(-1)?.pictures ?? []
  if (pictures.length === 0 || text.length > 60 || text.endsWith('?')) return undefined
  // “Flux, please.” loses “please”, then the comma and the full stop, and leaves “flux”. Labels
  // lose their trailing digits and dots in the same way, so a version number needn't be typed. A
  // word outside `choosing` stays and prevents the match.
  const said = text
    .toLowerCase()
    .replace(choosing, ' ')
    .replace(/[\s\d.,!]+/g, ' ')
    .trim()
  const named = IMAGE_MODEL_OPTIONS.find(({ label }) => said === label.toLowerCase().replace(/[\s\d.]+$/, ''))
  const offered = former.at(-1)?.actions?.flatMap(({ data }) => sentRecord(data).options ?? []) as Fields[]
  const option = offered.find(({ label }) => label === named?.label)
  return option && { model: sentText(option.model), ids: pictures.map(({ id }) => id) }
}

/**
 * Failed generations don't count, so their pictures can be begun again.
 */
const begunPictures = ({ actions = [] }: AgentMessage): string[] =>
  actions
    .filter(({ type, success }) => type === 'generate' && success)
    .map(({ data }) => sentText(sentRecord(data).request_id))
