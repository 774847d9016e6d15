import { findAll, plainText, type Vocabulary } from '../pictures/words/find-words'
import {
  holdsMore,
  inDigits,
  namesNumber,
  placeNames,
  shotWord,
  speaksOfAll,
  wishedPlace,
} from './named-shots'

/** What people ask of a plan. */
export const deeds: Vocabulary<'add' | 'remove' | 'order' | 'move' | 'slower' | 'faster' | 'keep'> = {
  order:
    'keep the order, leave the order, same order / Reihenfolge behalten, behalte die Reihenfolge, Reihenfolge lassen / garde l’ordre, garder l’ordre, même ordre / mantén el orden, mantener el orden, mismo orden / mantieni l’ordine, stesso ordine / mantém a ordem, manter a ordem, mesma ordem / 順番はそのまま, 順序を保',
  add: 'add, insert / ergänze, ergänzen, füge, einfügen / ajoute, ajouter, insère / añade, añadir, agrega, inserta / aggiungi, aggiungere, inserisci / adiciona, adicionar, acrescenta, insere / 追加, 加え',
  remove:
    'remove, delete, drop, leave out, cut out, take out / entferne, entfernen, streiche, streichen, lösche, löschen, weglassen / supprime, supprimer, enlève, enlever, retire / elimina, eliminar, quita, quitar, borra / elimina, eliminare, togli, togliere / remove, remover, elimina, apaga, tira / 削除, 消し, 外し',
  move: 'move, put, place, bring / verschiebe, verschieben, setze, stelle / déplace, déplacer, mets, place / mueve, mover, pon, coloca / sposta, spostare, metti / move, mover, coloca, põe / 移動, 移し',
  slower:
    'slower, longer, linger / langsamer, länger / plus lent, plus lente, plus long, plus longue / más lento, más lenta, más largo, más larga / più lento, più lenta, più lungo, più lunga / mais lento, mais lenta, mais longo, mais longa / ゆっくり, 長く, 遅く',
  faster:
    'faster, shorter, quicker / schneller, kürzer / plus rapide, plus court, plus courte / más rápido, más rápida, más corto, más corta / più veloce, più breve, più corto, più corta / mais rápido, mais rápida, mais curto, mais curta / 速く, 短く',
  keep: 'keep, leave, unchanged / behalte, behalten, lass, lasse / garde, garder, laisse / mantén, mantener, deja, conserva / mantieni, lascia, tieni / mantém, mantenha, deixa / そのまま, 残し',
}

/** How a further wish begins: "and make …", "und mach …". */
export const beginnings: Vocabulary<'make'> = {
  make: 'make, turn, give, let, change, set, film, show / mach, mache, gib, ändere, zeig, zeige, filme / fais, rends, change, donne, montre, filme / haz, vuelve, cambia, da, muestra, filma / rendi, fai, cambia, dai, mostra, filma / faz, faça, torna, torne, muda, dá, mostra, filma / する, して',
}

export const joints = /,?\s+(?:and|then|but|und|aber|et|mais|y|pero|e|ma|mas)\s+|,\s+|、/gi

export const openings =
  /^(?:(?:begin|start|open) (?:with|on)|beginne? mit|commence par|(?:empieza|comienza) con|inizia con|começa com)\s+(.+?)[.!]?$/i
export const endings =
  /^(?:(?:end|close|finish) (?:with|on)|(?:ende|schließe?) mit|(?:termine|finis) par|termina con|(?:finisci|concludi) con|termina com)\s+(.+?)[.!]?$/i

/**
 * What follows another verb is a wish of its own, understood or not: "remove shot 1 and make all of them darker" must
 * not remove all.
 */
export function splitBeforeVerbs(sentence: string): string[] {
  for (const { index, 0: joint } of sentence.matchAll(joints)) {
    const rest = sentence.slice(index + joint.length)
    if (beginsWithVerb(rest) && !told.test(rest)) return [sentence.slice(0, index), ...splitBeforeVerbs(rest)]
  }
  return sentence ? [sentence] : []
}

/** "Pim opens the door and shows her the lamp" orders nothing. */
const told = /^[a-z]+(?<!fai|met|rend)s /

const beginsWithVerb = (sentence: string): boolean =>
  findAll({ ...deeds, ...beginnings }, plainText(sentence))[0]?.at === 0 ||
  openings.test(sentence) ||
  endings.test(sentence)

/** Whether a sentence can only mean shots themselves: "Remove a panel", "The last shot …", "Begin with …". */
export function isAboutShots(sentence: string, titles: readonly string[] = []): boolean {
  const said = inDigits(plainText(sentence))
  const isNamed = namesNumber(said) || placeNames(said).length > 0
  const isTold =
    new RegExp(`${shotWord}|close-?up|nahaufnahme|primo piano`).test(said) ||
    titles.some((title) => title && said.includes(plainText(title)))
  return isNamed || (isTold && beginsWithVerb(said)) || openings.test(sentence) || endings.test(sentence)
}

/** Whether something is asked of shots that are there already, as in "Swap shots 1 and 2". */
export function isOfKnownShots(sentence: string): boolean {
  const said = inDigits(plainText(sentence))
  const [deed] = findAll(deeds, said)
  const isDeed = deed?.at === 0 && deed.meaning !== 'add' && new RegExp(shotWord).test(said)
  return namesNumber(said) || isDeed || (beginsWithVerb(said) && placeNames(said).length > 0)
}

/** "Shorter" and "longer" are no verbs, but what is wished for. */
const { slower: _slower, faster: _faster, ...orders } = { ...deeds, ...beginnings }

/** Whether a part holds more than a verb and the shots that it is about. */
export function saysMore(part: string): boolean {
  const said = inDigits(plainText(part))
  const [verb] = findAll(orders, said)
  // "Shot 4 to the start", "everything after it"
  const aim = wishedPlace(said)
  const isPlaced = aim === 'before' || aim === 'after' || (aim && namesNumber(said))
  return isPlaced || holdsMore(verb ? said.slice(0, verb.at) + said.slice(verb.end) : said)
}

/** "Remove the lamp from shot 2" isn't about the whole shot. What is told behind it, such as why, changes nothing. */
export function isOnlyOf(said: string): boolean {
  const [verb] = findAll(orders, said)
  const behind = said.slice(verb?.end)
  const told = /\p{L}/u.test(behind) ? behind : said.slice(0, verb?.at)
  return !holdsMore(speaksOfAll(told) ? told : (upToLastShot.exec(told)?.[0] ?? told))
}

const upToLastShot = new RegExp(`^.*${shotWord}`)
