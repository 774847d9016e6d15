/*
 * Turns the words of a prompt into a function that tells where the camera is at a given moment.
 * `cameraPath` looks for a movement in `movements`, draws one if no word fits, and joins its entry
 * in `shifts` with `rest`. Chance is used only while the path is made, so the same moment gives
 * the same shift however often it is asked for.
 */
import type { Random } from '@/cloud/artists/random'
import { findFirst, plainText, type Vocabulary } from '../words/find-words'

/** Where the camera has got to, seen from the picture it began with. All are 0 there, and `zoom` is 1. */
export interface Shift {
  /** Forwards, as a share of the way to the nearest thing. */
  forwards: number
  /** Sideways and up, in heights of the picture at the nearest thing. */
  across: number
  /**
   * In the same unit as `across`; negative is down.
   */
  up: number
  /** Turned aside and up, in heights of the picture. */
  turn: number
  tilt: number
  /**
   * A factor: above 1 the picture is enlarged.
   */
  zoom: number
  roll: number
}

/**
 * A new name also needs an entry in `shifts`, which has to cover them all.
 */
export type Movement =
  | 'still'
  | 'pushIn'
  | 'pullOut'
  | 'zoomIn'
  | 'zoomOut'
  | 'panLeft'
  | 'panRight'
  | 'tiltUp'
  | 'tiltDown'
  | 'orbit'
  | 'craneUp'
  | 'craneDown'
  | 'track'
  | 'handheld'
  | 'whip'
  | 'follow'

/**
 * Narrow patterns stand before wider ones that fit the same words: "zoom out" also contains
 * `zoom`, "crane down" contains `crane`, and `reissschwenk` contains `schwenk`. The patterns are
 * written without accents, to be held against the result of `plainText`.
 */
export const movements: Vocabulary<Movement> = {
  still:
    'static|estatic|locked.?off|still camera|fixed camera|tripod|statisch|feste kamera|plan fixe|camara fija|camera fissa||固定|静止',
  whip: 'whip|reissschwenk||',
  panLeft:
    'pan(s|ning)? (to the )?left|left pan|schwenk nach links|panoramique gauche|paneo a la izquierda||左パン',
  panRight: 'pan(s|ning)? |pan.|schwenk|panoramique|paneo|panoramica||パン',
  tiltDown: 'tilt(s|ing)? down|neigung nach unten||',
  tiltUp: 'tilt|neigung|inclinaison|inclinacion||ティルト',
  zoomOut: 'zooms? out|zoom(ing)? out|herauszoom|zoom arriere|alejar||ズームアウト',
  zoomIn: 'zoom||ズーム',
  pullOut:
    'dolly out|pull(s|ing)? back|pull.?back|pull(s|ing)? out|ruckwarts|travelling arriere|retroced||後退|引き',
  orbit: 'orbit|arc shot|circl(e|ing)|umkreis|tourne autour|orbita|gira alrededor|gira intorno||回り込|周回',
  craneDown: 'crane down|boom down|lowers||',
  craneUp: 'crane|boom up|rises|kranfahrt|grue|grua|gru.||クレーン',
  handheld: 'handheld|hand-held|kinetic|shaky|handkamera|camera a l.epaule|camara en mano|a mano||手持ち',
  follow: 'steadicam|follow|folgt|suit|sigue|segue||追従|追いかけ',
  track:
    'tracking|track(s|ing)? |truck|lateral|slides? |seitfahrt|travelling|travelin|carrellata||トラッキング|横移動',
  pushIn:
    'dolly|push(es|ing)? in|push.?in|moves? (in|closer|forward)|kamerafahrt|avance|acerca|avvicina||前進|寄り',
}

/**
 * Whatever a movement leaves out comes from here.
 */
const rest: Shift = { forwards: 0, across: 0, up: 0, turn: 0, tilt: 0, zoom: 1, roll: 0 }

/** Starts and ends softly. */
const eased = (share: number): number => share * share * (3 - 2 * share)

/**
 * `share` runs from 0 to 1 over the way, and `side` is 1 or -1. At share 0 and second 0 each of
 * them equals `rest`, so a shot begins with the untouched picture.
 */
const shifts: Record<Movement, (share: number, seconds: number, side: number) => Partial<Shift>> = {
  still: () => ({}),
  // Halfway, `eased(0.5)` is 0.5, so the camera is 0.1 forwards with a zoom of 1.035.
  pushIn: (share) => ({ forwards: 0.2 * eased(share), zoom: 1 + 0.07 * eased(share) }),
  pullOut: (share) => ({ forwards: -0.26 * eased(share) }),
  zoomIn: (share) => ({ zoom: 1 + 0.5 * eased(share) }),
  zoomOut: (share) => ({ zoom: 1 - 0.16 * eased(share) }),
  // Enlarging leaves picture beyond the frame for the turn to move into, so the zoom runs ahead.
  // At a quarter of the way it is at half, 1.11, while the turn is only at -0.047; it is complete
  // halfway.
  panLeft: (share) => ({ turn: -0.3 * eased(share), zoom: 1 + 0.22 * eased(Math.min(1, share * 2)) }),
  panRight: (share) => ({ turn: 0.3 * eased(share), zoom: 1 + 0.22 * eased(Math.min(1, share * 2)) }),
  tiltUp: (share) => ({ tilt: 0.17 * eased(share), zoom: 1 + 0.26 * eased(Math.min(1, share * 2)) }),
  tiltDown: (share) => ({ tilt: -0.17 * eased(share), zoom: 1 + 0.26 * eased(Math.min(1, share * 2)) }),
  orbit: (share, _seconds, side) => ({
    across: 0.22 * side * eased(share),
    forwards: 0.07 * eased(share),
    zoom: 1 + 0.08 * eased(share),
  }),
  craneUp: (share) => ({
    up: 0.16 * eased(share),
    forwards: 0.05 * eased(share),
    zoom: 1 + 0.06 * eased(share),
  }),
  craneDown: (share) => ({ up: -0.15 * eased(share), zoom: 1 + 0.08 * eased(share) }),
  // Sideways it goes at an even speed, without easing; only the zoom is eased.
  track: (share, _seconds, side) => ({
    across: 0.2 * side * share,
    turn: 0.06 * side * share,
    zoom: 1 + 0.08 * eased(share),
  }),
  // The sway depends on seconds, so a longer shot doesn't sway more slowly. Sines of different
  // pace are added so that it doesn't visibly repeat.
  handheld: (share, seconds) => ({
    // Nobody's hand is steady, but it begins where the picture was taken.
    across: 0.02 * Math.sin(seconds * 1.3) + 0.009 * Math.sin(seconds * 3.1),
    turn: 0.008 * Math.sin(seconds * 2.2),
    tilt: 0.01 * Math.sin(seconds * 1.7) + 0.004 * Math.sin(seconds * 4.3),
    roll: 0.006 * Math.sin(seconds * 1.1),
    forwards: 0.12 * eased(share),
    zoom: 1 + 0.04 * eased(Math.min(1, seconds)),
  }),
  // The zoom is complete at a third of the way, before the turn starts at 0.35. The turn is over
  // at 0.6; in its middle, at 0.475, it has reached 0.21.
  whip: (share, _seconds, side) => ({
    turn: 0.42 * side * eased(Math.max(0, Math.min(1, (share - 0.35) * 4))),
    zoom: 1 + 0.3 * eased(Math.min(1, share * 3)),
  }),
  // The camera bobs up and down twice for each sway to the side, like someone walking.
  follow: (share, seconds) => ({
    forwards: 0.2 * share,
    across: 0.012 * Math.sin(seconds * 1.6),
    up: 0.006 * Math.sin(seconds * 3.2),
    zoom: 1 + 0.03 * share,
  }),
}

/**
 * The share need not grow with the seconds: between two matched pictures, `filmScene` lets it rise
 * and fall again.
 */
export type Path = (share: number, seconds: number) => Shift

/** The camera's way, as the words ask for it; without a word, it moves a little closer. */
export function cameraPath(prompt: string, random: Random): Path {
  // Drawn before the movement, even if that doesn't use it. Changing the order of the draws would
  // change the films of existing seeds.
  const side = random() > 0.5 ? 1 : -1
  const movement = findFirst(movements, plainText(prompt)) ?? (random() > 0.35 ? 'pushIn' : 'orbit')
  return (share, seconds) => ({ ...rest, ...shifts[movement](share, seconds, side) })
}
