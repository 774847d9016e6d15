/*
 * Composes a piece from a prompt: its words choose a genre, the genre a style, and chance fills in
 * pace, root, chords and motif. playMusic then goes bar by bar, adding chords, bass, broken
 * chords, melody and drums to one track, and last come the room and the file. Notes are counted in
 * steps of the scale and turned into keys only when played, so the same motif fits any chord. All
 * chance comes from one source in a fixed order, so an added draw changes the choices after it.
 */
import { findFirst, plainText, type Vocabulary } from '../pictures/words/find-words'
import { type Random, randomFrom } from '../random'
import { drums, type InstrumentName, perform } from './instruments'
import { inRoom, silence, type Track, writeTrack } from './track'

type Genre = 'ambient' | 'epic' | 'dark' | 'sad' | 'electronic' | 'folk' | 'jazz' | 'joyful' | 'romantic'

const genres: Vocabulary<Genre> = {
  electronic:
    'electro|techno|synth|house music|deep house|cyber|edm|dance|retro ?wave|8.?bit|elektronisch|electronica?||電子|テクノ|シンセ',
  jazz: 'jazz|swing|noir|blues|lounge|lo.?fi|saxo||ジャズ|ローファイ',
  epic: 'epic|orchestra|heroic|battle|triumph|trailer|march|cinematic|adventure|episch|orchester|schlacht|epique|combat|epic|batalla|battaglia|batalha||壮大|オーケストラ|戦',
  dark: 'dark|tense|suspense|horror|thriller|ominous|eerie|scary|dunkel|spannung|unheimlich|sombre|suspens|oscur|terror|tenso|tetro|escur||暗い|緊張|恐怖|不気味',
  sad: 'sad.|melanchol|longing|lonely|solitary|grief|sorrow|introspect|traurig|sehnsucht|einsam|triste|nostalg|solitari||悲し|切ない|寂し|哀愁',
  folk: 'folk|acoustic|guitar|country.|medieval|celtic|tavern|indie|gitarre|mittelalter|guitare|guitarra|chitarra|medieval||フォーク|ギター|民謡',
  romantic:
    'romantic|love|tender|piano|waltz|ballad|gentle|romantisch|liebe|klavier|amour|romantique|amor|romantic|amore|pianoforte||恋|ピアノ|ロマン|優しい',
  joyful:
    'happy|joy|upbeat|cheerful|playful|funny|pop.|summer|frohlich|lustig|joyeu|gai.|alegre|feliz|allegr|felice||楽し|明るい|陽気',
  ambient:
    'ambient|calm|relax|dream|space|meditat|soft|peaceful|atmospher|ruhig|traum.|traume|vertraumt|calme|reves?.|tranquil|calma|suen|sogn|sereno||静か|穏やか|夢|癒',
}

/**
 * Each chord row needs four entries, one for each bar of a section, and each scale seven, because
 * keyOf counts seven steps to the octave.
 */
interface Style {
  /** Beats a minute. */
  pace: readonly [number, number]
  /** Half tones of the scale. */
  scale: readonly number[]
  /** Steps of the scale on which the chords stand. */
  chords: readonly (readonly number[])[]
  /**
   * Holds three tones of the chord through the whole bar.
   */
  harmony: InstrumentName
  /**
   * Plays the chord's tones singly, an octave above the harmony.
   */
  broken: InstrumentName
  /**
   * Carries the motif in full bars and one long tone in the last bar.
   */
  melody: InstrumentName
  /**
   * 'none' matches no branch in drum, so such a style has no drums.
   */
  beat: 'none' | 'soft' | 'four' | 'swing' | 'war'
  /** Tones of a chord that are played one by one in a bar. */
  notes: 4 | 6 | 8 | 16
  /**
   * Used twice: as the size of the room and, through 0.16 + room * 0.22, as the share of echo. A
   * room of 0.9 gives a share of about 0.36.
   */
  room: number
}

const major = [0, 2, 4, 5, 7, 9, 11]
const minor = [0, 2, 3, 5, 7, 8, 10]

const styles: Record<Genre, Style> = {
  ambient: {
    pace: [62, 74],
    scale: major,
    chords: [
      [0, 4, 5, 3],
      [0, 2, 3, 3],
      [3, 0, 4, 5],
    ],
    harmony: 'pad',
    broken: 'bell',
    melody: 'flute',
    beat: 'none',
    notes: 4,
    room: 0.9,
  },
  epic: {
    pace: [96, 112],
    scale: minor,
    chords: [
      [0, 5, 2, 6],
      [0, 3, 5, 6],
      [0, 6, 5, 6],
    ],
    harmony: 'strings',
    broken: 'strings',
    melody: 'strings',
    beat: 'war',
    notes: 8,
    room: 0.8,
  },
  dark: {
    pace: [66, 80],
    scale: [0, 1, 3, 5, 7, 8, 10],
    chords: [
      [0, 1, 0, 5],
      [0, 0, 1, 6],
    ],
    harmony: 'pad',
    broken: 'piano',
    melody: 'strings',
    beat: 'war',
    notes: 4,
    room: 0.85,
  },
  sad: {
    pace: [62, 74],
    scale: minor,
    chords: [
      [0, 5, 2, 6],
      [0, 3, 6, 2],
      [5, 6, 0, 0],
    ],
    harmony: 'strings',
    broken: 'piano',
    melody: 'piano',
    beat: 'none',
    notes: 8,
    room: 0.7,
  },
  electronic: {
    pace: [112, 126],
    scale: minor,
    chords: [
      [0, 5, 2, 6],
      [0, 0, 5, 6],
      [5, 6, 0, 2],
    ],
    harmony: 'pad',
    broken: 'lead',
    melody: 'lead',
    beat: 'four',
    notes: 16,
    room: 0.4,
  },
  folk: {
    pace: [92, 108],
    scale: major,
    chords: [
      [0, 4, 5, 3],
      [0, 3, 0, 4],
      [5, 3, 0, 4],
    ],
    harmony: 'guitar',
    broken: 'guitar',
    melody: 'flute',
    beat: 'soft',
    notes: 8,
    room: 0.4,
  },
  jazz: {
    pace: [84, 104],
    scale: [0, 2, 3, 5, 7, 9, 10],
    chords: [
      [1, 4, 0, 5],
      [0, 3, 1, 4],
    ],
    harmony: 'piano',
    broken: 'piano',
    melody: 'flute',
    beat: 'swing',
    notes: 6,
    room: 0.45,
  },
  joyful: {
    pace: [112, 128],
    scale: major,
    chords: [
      [0, 4, 5, 3],
      [0, 5, 3, 4],
    ],
    harmony: 'guitar',
    broken: 'bell',
    melody: 'piano',
    beat: 'four',
    notes: 8,
    room: 0.35,
  },
  romantic: {
    pace: [70, 84],
    scale: major,
    chords: [
      [0, 5, 3, 4],
      [0, 4, 5, 3],
      [3, 4, 2, 5],
    ],
    harmony: 'strings',
    broken: 'piano',
    melody: 'piano',
    beat: 'none',
    notes: 8,
    room: 0.6,
  },
}

export interface PlayMusicOrder {
  prompt: string
  seconds: number
  seed: number
  path: string
}

/** Composes a piece as long as ordered and gives the length of a bar, to which words can be spoken. */
export async function playMusic({ prompt, seconds, seed, path }: PlayMusicOrder): Promise<{ bar: number }> {
  const random = randomFrom(`${prompt}${seed}`)
  // A prompt without any known word becomes ambient.
  const style = styles[findFirst(genres, plainText(prompt)) ?? 'ambient']
  // The list must not be empty, or the result is undefined in spite of its type.
  const pick = <Value>(values: readonly Value[]): Value => values[Math.floor(random() * values.length)]!
  // The last chord ends with the piece, so the pace gives way a little.
  const wanted = 240 / (style.pace[0] + random() * (style.pace[1] - style.pace[0]))
  // 240 / pace is the length of four beats, and 1.2 s are kept for the ending. For 30 s at pace 96
  // a bar should take 2.5 s: 28.8 / 2.5 rounds to 12 bars, which then last 2.4 s each.
  const bars = Math.max(1, Math.round((seconds - 1.2) / wanted))
  // The lower bound matters for very short orders: 1.5 s leaves only 0.3 s for music, yet the bar
  // is still 0.8 s.
  const bar = Math.max(0.8, (seconds - 1.2) / bars)
  const track = silence(seconds)
  const root = 24 + Math.floor(random() * 8)
  // Steps beyond the scale move to another octave. In major, step 9 is step 2 an octave up, root +
  // 16, and step -1 is the top step an octave down, root - 1.
  const keyOf = (step: number) => root + style.scale[((step % 7) + 7) % 7]! + 12 * Math.floor(step / 7)
  // Two separate draws, so both may turn out to be the same row.
  const [verse, chorus] = [pick(style.chords), pick(style.chords)]
  const motif = melody(random)

  for (let index = 0; index < bars; index++) {
    const at = index * bar
    const section = Math.floor(index / 4)
    // In a longer piece the first of every four sections stays thin, without melody and drums.
    // With 12 bars, bars 0 to 3 are thin, 4 to 10 full, and 11 is the ending.
    const full = bars < 6 || (section % 4 !== 0 && index < bars - 1)
    const chord = (section % 2 ? chorus : verse)[index % 4]!
    const last = index === bars - 1
    // The last chord rings a second longer, into the 1.2 s kept free at the end.
    const length = last ? bar + 1 : bar
    // Every other step of the scale, counted from the chord's root, makes a triad.
    for (const step of [0, 2, 4]) {
      perform(
        style.harmony,
        track,
        { at, length, key: keyOf(chord + step) + 12, loud: full ? 0.85 : 0.6 },
        random,
      )
    }
    perform(
      'bass',
      track,
      { at, length: length * 0.9, key: keyOf(chord) - 12, loud: full ? 0.8 : 0.5 },
      random,
    )
    // The ending has only chord, bass and one long tone; the rest of the loop is skipped, even in
    // short pieces where every bar counts as full.
    if (last) {
      perform(style.melody, track, { at, length, key: keyOf(chord) + 24, loud: 0.6 }, random)
      continue
    }
    for (let note = 0; note < style.notes; note++) {
      // The pattern has eight places: 4 notes take the first half, 6 break off after the sixth,
      // and 16 go through it twice.
      const step = [0, 2, 4, 7, 4, 2, 4, 7][note % 8]!
      const loud = (note % 4 === 0 ? 0.62 : 0.42) * (full ? 1 : 0.75)
      perform(
        style.broken,
        track,
        {
          at: at + (note / style.notes) * bar,
          length: (bar / style.notes) * 1.6,
          key: keyOf(chord + step) + 24,
          loud,
        },
        random,
      )
    }
    if (full) {
      // Beats are quarters of the bar: beat 1.5 in a bar of 2.4 s starts 0.9 s in.
      for (const { beat, length: held, step } of motif[index % motif.length]!) {
        perform(
          style.melody,
          track,
          { at: at + (beat / 4) * bar, length: (held / 4) * bar, key: keyOf(chord + step) + 24, loud: 0.95 },
          random,
        )
      }
      drum(track, style.beat, at, bar, index, random)
    }
  }
  // Must follow the last note, because the echo is made from what the track holds at this moment.
  inRoom(track, style.room, 0.16 + style.room * 0.22)
  // The fade takes the same 1.2 s that were kept free when the bars were counted.
  await writeTrack(path, track, 1.2)
  return { bar }
}

interface Step {
  beat: number
  length: number
  /** Above the chord's root. */
  step: number
}

/** Four bars that answer each other: what is sung once is remembered. */
function melody(random: Random): Step[][] {
  // Each row must start at 0, rise, and stay below 4, since a note lasts until the next beat or
  // the end of the bar.
  const rhythms = [
    [0, 1.5, 2],
    [0, 1, 2, 3],
    [0, 2, 3],
    [0, 1, 1.5, 3],
    [0, 3],
  ]
  const phrase = (): Step[] => {
    const rhythm = rhythms[Math.floor(random() * rhythms.length)]!
    let step = [0, 2, 4][Math.floor(random() * 3)]!
    // For [0, 1, 1.5, 3] the lengths are 0.92, 0.46, 1.38 and 0.92 beats; the missing 8% separates
    // the notes. `step` carries over from note to note, so the order counts.
    return rhythm.map((beat, index) => {
      // Strong beats rest on the chord, the others lead on by a step.
      if (index > 0)
        step = beat % 2 === 0 ? [0, 2, 4, 7][Math.floor(random() * 4)]! : step + (random() > 0.5 ? 1 : -1)
      return { beat, length: ((rhythm[index + 1] ?? 4) - beat) * 0.92, step }
    })
  }
  // The first phrase returns in the third bar, and only the last bar turns away.
  const [call, answer, turn] = [phrase(), phrase(), phrase()]
  return [call, answer, call, turn]
}

function drum(
  track: Track,
  beat: Style['beat'],
  at: number,
  bar: number,
  index: number,
  random: Random,
): void {
  // Turns a share of the bar into a moment on the track.
  const on = (share: number) => at + share * bar
  if (beat === 'soft') {
    drums.kick(track, on(0), 0.42)
    for (const share of [0.25, 0.75]) drums.snare(track, on(share), 0.24, random)
    for (let note = 0; note < 8; note++) drums.hat(track, on(note / 8), 0.09, random)
  }
  if (beat === 'four') {
    for (let note = 0; note < 4; note++) {
      drums.kick(track, on(note / 4), 0.72)
      // The hats fall halfway between the kicks.
      drums.hat(track, on(note / 4 + 0.125), 0.22, random)
    }
    for (const share of [0.25, 0.75]) drums.snare(track, on(share), 0.5, random)
  }
  if (beat === 'swing') {
    // 0.417 and 0.917 are 5/12 and 11/12, the last third of the second and fourth beats, which
    // gives the lilt.
    for (const share of [0, 0.25, 0.417, 0.5, 0.75, 0.917]) drums.hat(track, on(share), 0.16, random)
    drums.kick(track, on(0), 0.3)
    drums.snare(track, on(0.75), 0.16, random)
  }
  if (beat === 'war') {
    // Odd bars have five strokes, the last of them at 0.875 leading into the next bar; even bars
    // have two. The first stroke is the loudest.
    for (const share of index % 2 ? [0, 0.375, 0.5, 0.75, 0.875] : [0, 0.5])
      drums.tom(track, on(share), share === 0 ? 0.8 : 0.5)
  }
}
