/*
 * Turns a film and a list of timed segments into a film whose faces speak. `order` checks the
 * times, prices them and reads each segment as a line, either a sound of the caller's own or words
 * with a voice. `make` replaces storage keys by paths and has the clip changed.
 */
import { changeClip } from '@/cloud/artists/change-clip'
import { checkSpeakable } from '@/cloud/artists/make-speech'
import type { SpokenLine } from '@/cloud/artists/spoken-lines'
import { ownFilm, ownSound, pathOfOwnFile } from '@/cloud/media/own-files'
import { Refusal } from '@/cloud/records/refusal'
import { sentNumber, sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import type { Errand } from '@/cloud/requests/family'
import { text } from '@/frontend/lib/language/text'
import { lipSyncCost, MULTI_SPEAKER_LIP_SYNC } from '@/frontend/lib/making/lip-sync/speech-segments'
import type { Generator } from '../generations/generator'
import { knownPrice, priceCatalog } from '../pricing/prices'
import { voiceOfCharacter } from '../voices/character-voice'

interface LipSyncTask {
  /** The film's storage key. Sounds have theirs in place of a path. */
  clip: string
  lines: SpokenLine[]
}

/** Lets the faces of a film speak, each with its own sounds. */
export const lipSyncGeneration: Generator<LipSyncTask> = {
  operation: 'multi_speaker_lip_sync',

  async order(call) {
    const { video_url: address, segments } = call.body
    if (!sentText(address)) throw new Refusal(422, 'Choose a video first.')
    if (!Array.isArray(segments) || segments.length === 0) {
      throw new Refusal(422, text('Lay a sound on a face first.'))
    }
    // All times are checked before anything is priced or looked up, so one bad segment refuses the
    // whole order early.
    const times = segments.map((segment) => timesOf(sentRecord(segment)))
    const price = knownPrice(lipSyncCost(times, priceCatalog(call.database)))
    const { key: clip } = await ownFilm(call, sentText(address))
    const lines = await Promise.all(
      segments.map(async (segment, index) => {
        // `times` has one entry for each segment, in the same order. The fallback only satisfies
        // the type; if it were reached, `timesOf({})` would refuse the order.
        const { start_time: from, end_time: to } = times[index] ?? timesOf({})
        return { ...(await readLine(call, sentRecord(segment))), from, to }
      }),
    )
    return { model: MULTI_SPEAKER_LIP_SYNC, prompt: '', price, source: clip, task: { clip, lines } }
  },

  async make({ clip, lines }, work) {
    // Lines with words have no sound, and `&&` leaves that undefined instead of making a path of
    // it.
    const path = await changeClip(
      {
        change: 'speech',
        clip: pathOfOwnFile(work, clip),
        lines: lines.map((line) => ({ ...line, sound: line.sound && pathOfOwnFile(work, line.sound) })),
      },
      work,
    )
    return { files: [{ path, prefix: 'videos' }], answer: ([video_url]) => ({ video_url }) }
  },
}

function timesOf(segment: Fields) {
  // -1 stands for a missing time and fails the check below, while a start of 0 is valid. 1 to 2
  // passes; 1 to 0.5 and 1 to 1 are refused.
  const [start_time, end_time] = [sentNumber(segment.start_time, -1), sentNumber(segment.end_time, -1)]
  if (start_time >= 0 && end_time > start_time) return { start_time, end_time }
  throw new Refusal(422, 'Each sound needs a start and a later end.')
}

/** A sound, or words in the voice of the character who says them. */
async function readLine(call: Errand, segment: Fields): Promise<SpokenLine> {
  // Faces are counted in whole numbers from 0: 1.9 becomes 1 and -2 becomes 0. Whether the film
  // has such a face isn't checked here.
  const face = Math.max(0, Math.trunc(sentNumber(segment.face_id, 0)))
  const sound = sentText(segment.audio_file)
  // A sound takes precedence: text and character of the same segment are then not read.
  if (sound) return { face, sound: await ownSound(call, sound) }
  const words = sentText(segment.text)
  checkSpeakable(words)
  const id = sentText(segment.character_id)
  const speaker = call.store.find('character', id)
  // An id that belongs to no stored character is passed on as the voice itself.
  return { face, text: words, voice: speaker ? voiceOfCharacter(speaker) : id }
}
