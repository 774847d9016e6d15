/*
 * Draws an editable text field around one editor object that lives as long as the component.
 * TextEditor creates that object, hands it the newest value and change handler, and shares it by
 * context with the optional toolbar and the surface. Surface renders the editable element and ties
 * the editor to it once the element is known. At first mount the value is therefore followed
 * before anything is attached: storing the element from its ref causes a second render, whose
 * layout effect attaches it before the browser paints.
 */
import {
  type ComponentProps,
  type ComponentType,
  type MouseEvent,
  type Ref,
  useEffect,
  useLayoutEffect,
  useState,
} from 'react'
import type { Point } from '@/frontend/components/ui/context-menu'
import type { PointerMenuEntry } from '@/frontend/components/ui/pointer-menu'
import { cn } from '@/frontend/lib/styling/cn'
import { keepCaretInView } from './caret-in-view'
import { createEditor } from './editor'
import { TextEditorContext, useTextEditor, useTextEditorActions } from './editor-context'
import { TextEditorContextMenu } from './editor-menu'
import { answerShortcut } from './editor-shortcuts'
import { editorTextClass } from './editor-text-class'
import { takeTextIn } from './taken-in'

export interface TextEditorProps extends Omit<ComponentProps<'div'>, 'onChange' | 'children' | 'ref'> {
  value?: string
  onChange?: (value: string) => void
  /** The value is markdown, and is written the way it reads. */
  richMarkdown?: boolean
  placeholder?: string
  minHeight?: number
  /**
   * Has no effect together with fillContainer, where the scrolling parent bounds the text instead.
   */
  maxHeight?: number
  /** Fills its parent, which scrolls, instead of growing with the text. */
  fillContainer?: boolean
  toolbar?: ComponentType
  /**
   * Passed on to the context menu alone; the toolbar is rendered without props.
   */
  disableFormatting?: boolean
  minimalContextMenu?: boolean
  customMenuItems?: readonly PointerMenuEntry[]
  ref?: Ref<HTMLDivElement>
}

/** The Studio's own field for writing, in markdown or in plain text. */
export function TextEditor({ toolbar: Toolbar, fillContainer = false, ...props }: TextEditorProps) {
  const { value = '', onChange, richMarkdown = false } = props
  // The initialiser runs once, so isRich is settled by the first render, while later values come
  // in through follow.
  const [editor] = useState(() => createEditor({ isRich: richMarkdown, value }))
  // Having no dependency list, this runs after every render, so the editor has the latest handler
  // before follow runs below.
  useLayoutEffect(() => editor.listen(onChange))
  useLayoutEffect(() => editor.follow(value), [editor, value])
  return (
    <TextEditorContext value={editor}>
      <div className={cn(fillContainer && 'flex min-h-0 flex-1 flex-col')}>
        {Toolbar && <Toolbar />}
        <div
          className={cn(
            'text-editor-container relative w-full',
            fillContainer && 'min-h-0 flex-1 overflow-y-auto',
          )}
        >
          <Surface fillContainer={fillContainer} {...props} />
        </div>
      </div>
    </TextEditorContext>
  )
}

/**
 * Takes value and onChange out of the attributes, because the editor handles them and they would
 * otherwise land on the div.
 */
function Surface({
  value: _value,
  onChange: _onChange,
  richMarkdown = false,
  placeholder,
  minHeight = 100,
  maxHeight,
  fillContainer,
  disableFormatting = false,
  minimalContextMenu = false,
  customMenuItems,
  className,
  style,
  ref,
  ...attributes
}: Omit<TextEditorProps, 'toolbar'>) {
  const editor = useTextEditor()
  const commands = useTextEditorActions()
  const [surface, setSurface] = useState<HTMLDivElement | null>(null)
  const [menuAt, setMenuAt] = useState<Point & { isByKey: boolean }>()

  useLayoutEffect(() => (surface ? editor.attach(surface) : undefined), [editor, surface])
  useEffect(() => (surface ? keepCaretInView(surface) : undefined), [surface])
  useEffect(() => (surface ? takeTextIn(surface, editor) : undefined), [surface, editor])
  useEffect(() => {
    // One function object per effect run, since removeEventListener needs the very same one that
    // was added.
    const onKeyDown = (event: KeyboardEvent) => answerShortcut(event, editor, commands)
    surface?.addEventListener('keydown', onKeyDown)
    return () => surface?.removeEventListener('keydown', onKeyDown)
  }, [surface, editor, commands])

  const openMenu = (event: MouseEvent) => {
    event.preventDefault()
    // An empty pointer type means that no pointer caused the event, as with the menu key. "mouse"
    // gives false, and so does a plain MouseEvent, where the property is undefined.
    const isByKey = (event.nativeEvent as PointerEvent).pointerType === ''
    setMenuAt({ x: event.clientX, y: event.clientY, isByKey })
  }
  return (
    <>
      <div
        ref={(element) => {
          // Kept in state and not only in a ref, because the effects above must run again when the
          // element arrives.
          setSurface(element)
          if (typeof ref === 'function') ref(element)
          else if (ref) ref.current = element
        }}
        role="textbox"
        aria-multiline
        tabIndex={0}
        contentEditable={richMarkdown ? true : 'plaintext-only'}
        suppressContentEditableWarning
        data-rich-markdown={richMarkdown || undefined}
        data-placeholder={placeholder}
        onContextMenu={openMenu}
        className={cn(editorTextClass(richMarkdown), className)}
        style={{ minHeight, maxHeight: fillContainer ? undefined : maxHeight, ...style }}
        {...attributes}
      />
      {menuAt && (
        <TextEditorContextMenu
          at={menuAt}
          takesFocus={menuAt.isByKey}
          customMenuItems={customMenuItems}
          minimal={minimalContextMenu}
          disableFormatting={disableFormatting}
          onClose={() => setMenuAt(undefined)}
        />
      )}
    </>
  )
}
