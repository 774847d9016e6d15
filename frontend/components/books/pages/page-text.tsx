/*
 * Shows the words of a text layer in lines that `setText` has already broken. The lines are joined
 * by line breaks, which `whitespace-pre` keeps, and `letterStyle` applies the font size, line
 * height and top space that came out of the same setting.
 */
import { type CSSProperties, useMemo, useSyncExternalStore } from 'react'
import { currentMeasure, followTypefaces } from '@/frontend/lib/books/pages/measure-text'
import { readableColors } from '@/frontend/lib/books/pages/readable-colors'
import { fontStack, type SetText, setText } from '@/frontend/lib/books/pages/wrap-text'
import type { LayerOf, TextSettings } from '@/frontend/lib/records/page'

/** Words on a page. Its lines are those of the printed page, so the window breaks none itself. */
export function PageText({ layer }: { layer: LayerOf<'text'> }) {
  const { settings, width, height } = layer
  // A new measure from the store sets the text again, as widths differ between typefaces.
  // `currentMeasure` has to return the same value until something changes, or React would draw
  // without end.
  const measureIn = useSyncExternalStore(followTypefaces, currentMeasure)
  const text = useMemo(
    () => setText(settings, { width, height }, measureIn),
    [settings, width, height, measureIn],
  )
  return (
    <div
      className="absolute inset-0 whitespace-pre"
      style={{ ...letterStyle(settings, text), backgroundColor: readableColors(settings).backgroundColor }}
    >
      {text.lines.join('\n')}
    </div>
  )
}

/** How the letters of a text look, also while they are typed. */
export function letterStyle(settings: TextSettings, { fontSize, lineHeight, top }: SetText): CSSProperties {
  const { align, strokeWidth = 0, strokeColor = '#000000', color = '#111827' } = readableColors(settings)
  // Any alignment but centre and right becomes left. The stroke is painted before the fill, so the
  // letter covers the inner half of its outline and stays as thick as without it.
  return {
    fontFamily: fontStack(settings),
    fontSize,
    fontStyle: settings.fontStyle,
    fontWeight: settings.fontWeight ?? 400,
    lineHeight: `${lineHeight}px`,
    paddingTop: top,
    color,
    textAlign: align === 'center' || align === 'right' ? align : 'left',
    WebkitTextStrokeWidth: strokeWidth > 0 ? `${strokeWidth}px` : undefined,
    WebkitTextStrokeColor: strokeColor,
    paintOrder: 'stroke fill',
  }
}
