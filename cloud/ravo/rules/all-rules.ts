import { editOpenCut } from '../cut-plans/edit-open-cut'
import { directSelectedShot } from '../directing/direct-selected-shot'
import type { Hands } from '../hands'
import type { Question } from '../question'
import type { Reply, Rule } from '../rule'
import { addToScene } from './add-to-scene'
import { agreedDeletion } from './agreed-deletion'
import { answerInTurn } from './answer-in-turn'
import { answerStudioPrompt } from './answer-studio-prompt'
import { askForKind } from './ask-for-kind'
import { carryOutWishes } from './carry-out-wishes'
import { castOfWork } from './cast-of-work'
import { changeSentPicture } from './change-sent-picture'
import { chosenModel } from './chosen-model'
import { listRecords } from './list-records'
import { makeFilm } from './make-film'
import { nearestSentences } from './nearest-sentences'
import { pointToPage } from './point-to-page'
import { smallTalk } from './small-talk'
import { thingsToTry } from './things-to-try'
import { tieTogether } from './tie-together'
import { writeScene } from './write-scene'
import { writeText } from './write-text'

/** In order: the first that answers counts. */
const rules: readonly Rule[] = [
  chosenModel,
  agreedDeletion,
  answerInTurn((question, hands) => answerIfUnderstood(question, hands)),
  answerStudioPrompt,
  editOpenCut,
  carryOutWishes,
  askForKind,
  changeSentPicture,
  writeScene,
  writeText,
  directSelectedShot,
  addToScene,
  tieTogether,
  castOfWork,
  listRecords,
  nearestSentences,
  makeFilm,
  pointToPage,
  smallTalk,
]

async function answerIfUnderstood(question: Question, hands: Hands): Promise<Reply | undefined> {
  for (const rule of rules) {
    const reply = await rule(question, hands)
    if (reply) return reply
  }
  return undefined
}

export const answerByRules = async (question: Question, hands: Hands): Promise<Reply> =>
  (await answerIfUnderstood(question, hands)) ?? thingsToTry(question, hands.call.store)
