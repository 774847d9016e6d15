import { capital } from './capital'

/** "About this picture", in all languages of the Studio. Nothing else is meant by it than what the picture shows. */
const mention = new RegExp(
  [
    /\s*(?:\b(?:about|of|for|from|with|to|based on) )?\b(?:this|these|the|that|my) (?:picture|image|photo|drawing)s?\b/u,
    /\s*(?:\b(?:über|zu|von|aus|für) )?\b(?:dies|das|dem|den|die|mein)\p{L}* (?:Bild|Foto|Zeichnung)\p{L}*/u,
    /\s*(?:\b(?:sobre|de|para|desde|con|com) )?\b(?:est[aeo]s?|l[ao]s?|[ao]s?|dest[ae]s?) (?:imagen|imagem|foto)\p{L}*/u,
    /\s*(?:\b(?:sur|de|pour|à partir de) )?(?:\b(?:cette|ces|la|les|ma) |l[’'])(?:image|photo)s?\b/u,
    /\s*(?:\b(?:su|di|per|da) )?(?:\bquest[ae] |l[’']|dell[’']|sull[’']|\bl[ae] )(?:immagin|foto)\p{L}*/u,
    /(?:この|その)?(?:画像|写真|絵)(?:について|の|を|から)?/u,
  ]
    .map(({ source }) => source)
    .join('|'),
  'giu',
)

const description =
  /\b(?:descri|décri|beschreib|caption|bildunterschrift|légende|didascalia|legenda)|説明|描写/iu

/** The wish with what its pictures show in place of "this picture"; or the answer, where just that is asked for. */
export function withPictures(wish: string, shown: readonly string[]): { answer: string } | { wish: string } {
  const told = shown.map((one) => capital(one.trim().replace(/(?<![.!?。])$/, '.')))
  if (description.test(wish)) return { answer: told.join('\n\n') }
  return { wish: [wish.replace(mention, '').trim(), ...told].join('\n') }
}
