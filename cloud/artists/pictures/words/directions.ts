/*
 * Ties words in seven languages to six directions, which cover both where something stands and
 * that it looks somewhere.
 */
import type { Vocabulary } from './find-words'

/** Where something stands in a picture, and where it looks. */
export type Direction = 'left' | 'right' | 'middle' | 'before' | 'behind' | 'facing'

/**
 * Slashes part the languages, in the same order in every entry, and commas the words. A word used
 * by two languages is repeated in the section of each, as "centre" is for English and French, so
 * that a section is complete by itself.
 */
export const directions: Vocabulary<Direction> = {
  left: 'left / links, linke, linken / gauche / izquierda / sinistra / esquerda / 左',
  right: 'right / rechts, rechte, rechten / droite / derecha / destra / direita / 右',
  middle:
    'middle, centre, center / Mitte, mittig / milieu, centre / centro, medio / centro, mezzo / centro, meio / 中央, 真ん中',
  before:
    'in front of, before, foreground, front / vor., vorn, vorne, Vordergrund / devant, premier plan / delante, frente, primer plano / davanti, primo piano / em frente, à frente, diante, primeiro plano / 前, 手前',
  behind:
    'behind, background, at the back, far away / hinter, hinten, dahinter, Hintergrund / derrière, arrière-plan, au fond / detrás, fondo / dietro, sfondo, in fondo / atrás, detrás, fundo / 後ろ, 奥, 背景',
  facing:
    'facing, looking, looks, turned, faces. / blickt, blickend, schaut, schauend, gewandt, sieht nach / regarde, regardant, tourné, tournée / mira, mirando, vuelto, girado / guarda, rivolto, rivolta / olha, olhando, virado, virada / 向き, 向いて, 見て',
}
