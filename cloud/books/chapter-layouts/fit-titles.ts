import { measureLetters } from '@/cloud/artists/lettering/measure-letters'
import { textFont, widestWord } from '@/frontend/lib/books/pages/wrap-text'
import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'

/** Sets titles in smaller letters whose words would be broken otherwise, as long ones of some languages are. */
export const fitTitles = (page: ChapterPage): ChapterPage => ({ ...page, layers: page.layers.map(fitTitle) })

function fitTitle(layer: PageLayer): PageLayer {
  if (layer.type !== 'text' || !layer.name.endsWith('title')) return layer
  const { text = '', fontSize = 42 } = layer.settings
  const room = layer.width / widestWord(text, measureLetters(textFont(layer.settings, fontSize)))
  if (room >= 1) return layer
  return { ...layer, settings: { ...layer.settings, fontSize: Math.floor(fontSize * Math.max(room, 0.4)) } }
}
