/*
 * Puts a textarea over the words of a text layer, so that they are typed in place. useHeldWords
 * supplies the words and takes each change; setText then breaks them into lines, which decide the
 * letter style, padding and height of the field. The field is there even when nobody writes, only
 * transparent, so a press can focus it. Focus and blur are reported through onWriting.
 */
import { type PointerEvent, useLayoutEffect, useMemo, useRef, useSyncExternalStore } from 'react'
import { letterStyle } from '@/frontend/components/books/pages/page-text'
import { areFirstWords } from '@/frontend/lib/books/pages/add-layer'
import { shownName } from '@/frontend/lib/books/pages/create-layer'
import { currentMeasure, followTypefaces } from '@/frontend/lib/books/pages/measure-text'
import type { TurnedBox } from '@/frontend/lib/books/pages/turned-boxes'
import { setText, textFont } from '@/frontend/lib/books/pages/wrap-text'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { LayerOf } from '@/frontend/lib/records/page'
import { cn } from '@/frontend/lib/styling/cn'
import { OnLayer } from './on-layer'
import { useHeldWords } from './use-held-words'

interface PageWordsProps {
  layer: LayerOf<'text'>
  box: TurnedBox
  scale: number
  isWriting: boolean
  /**
   * Told true on focus and false on blur. It also works the other way: when isWriting becomes
   * true, the field takes the focus.
   */
  onWriting: (isWriting: boolean) => void
  /** Moves the text by its edge, since its words take presses themselves. */
  onMove?: (press: PointerEvent) => void
}

/**
 * Words that are typed where they stand. The field lies over those of the page, breaks its lines where they do, and
 * can't be seen before somebody writes.
 */
export function PageWords({ layer, box, scale, isWriting, onWriting, onMove }: PageWordsProps) {
  const copy = useStudioCopy()
  const field = useRef<HTMLTextAreaElement>(null)
  const { words, write, handOver } = useHeldWords(layer)
  // When the measure changes, the component renders again and the memo below sets the lines anew.
  const measureIn = useSyncExternalStore(followTypefaces, currentMeasure)
  const { settings, width, height } = layer
  // The lines come from the words as typed, not from those in the settings, which lag behind. For
  // centred text, a width of 300 and a widest line of 200 give a padding of 49 on each side, which
  // leaves 202 for the line. A line that fills the box gets no padding.
  const { text, besides } = useMemo(() => {
    const typed = { ...settings, text: words }
    const text = setText(typed, { width, height }, measureIn)
    const widest = Math.max(...text.lines.map(measureIn(textFont(settings, text.fontSize))))
    // Centred lines are about equally long. The window breaks them the same way if there is no more room than that.
    return { text, besides: settings.align === 'center' ? Math.max(0, (width - widest - 2) / 2) : 0 }
  }, [settings, words, width, height, measureIn])

  // If a press has focused the field already, its caret stays where the press put it. Otherwise
  // the words a new layer starts with are selected whole, so that the first key replaces them, and
  // other words get the caret at their end.
  useLayoutEffect(() => {
    const element = field.current
    if (!isWriting || !element || element === document.activeElement) return
    element.focus({ preventScroll: true })
    const { length } = element.value
    element.setSelectionRange(areFirstWords(element.value, copy) ? 0 : length, length)
  }, [isWriting, copy])

  // OnLayer measures in pixels of the screen, the field in pixels of the page with a scale of its
  // own: a width of 300 at scale 0.5 covers 150. The field grows with its lines when they need
  // more than the layer's height, since it doesn't scroll.
  return (
    <OnLayer box={box} scale={scale}>
      {onMove && (
        <span onPointerDown={onMove} className="pointer-events-auto absolute -inset-2.5 cursor-move" />
      )}
      <textarea
        ref={field}
        aria-label={copy('Words of {0}', shownName(layer.name, copy))}
        value={words}
        spellCheck={false}
        onChange={({ target }) => write(target.value)}
        onPointerDown={(press) => press.stopPropagation()}
        onDoubleClick={(event) => event.stopPropagation()}
        onFocus={() => onWriting(true)}
        onBlur={() => {
          // Handed over first, so that the document has the words by the time onWriting says that
          // the writing is over.
          handOver()
          onWriting(false)
        }}
        onKeyDown={(press) => {
          // While an input method composes, Escape belongs to it. Otherwise Escape leaves the
          // field, and the blur hands the words over, so they are kept and not thrown away.
          if (press.key !== 'Escape' || press.nativeEvent.isComposing) return
          press.stopPropagation()
          press.currentTarget.blur()
        }}
        style={{
          ...letterStyle(settings, text),
          width,
          height: Math.max(height, text.lines.length * text.lineHeight),
          paddingInline: besides,
          scale,
        }}
        className={cn(
          'pointer-events-auto absolute top-0 left-0 block origin-top-left touch-auto resize-none overflow-hidden border-0 bg-transparent p-0 wrap-anywhere whitespace-pre-wrap outline-none select-text [line-break:strict]',
          isWriting ? 'inset-ring inset-ring-(--mark)/40' : 'opacity-0',
        )}
      />
    </OnLayer>
  )
}
