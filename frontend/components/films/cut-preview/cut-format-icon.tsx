/*
 * Picks the icon for a format by its width over height.
 */
import { RectangleHorizontal, RectangleVertical, Smartphone, Square } from 'lucide-react'
import type { CutFormat } from '@/frontend/lib/films/cut-document/cut-types'

export function CutFormatIcon({ format: { aspectRatio } }: { format: Pick<CutFormat, 'aspectRatio'> }) {
  if (aspectRatio > 1.2) return <RectangleHorizontal aria-hidden />
  if (aspectRatio > 0.8) return <Square aria-hidden />
  // A ratio of 4:5 is 0.8 and gets the upright rectangle; 9:16 is 0.5625 and gets the phone.
  return aspectRatio > 0.6 ? <RectangleVertical aria-hidden /> : <Smartphone aria-hidden />
}
