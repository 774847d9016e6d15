/*
 * Shows an editable field whose text lives in an engine, with a toolbar, context menu and writing
 * bubble around it. TextEditor makes the engine, hands it the caller's value and shares it through
 * context, so that the toolbar, the surface and the menu all work on the same one. Surface renders
 * the editable element and ties the engine, caret scrolling, paste and drop, and shortcuts to it
 * once it exists. Changes go out through onChange and come back in as value.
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
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { menuPlace, type MenuPlace, type PointerMenuEntry } from '@/frontend/components/ui/pointer-menu'
import { cn } from '@/frontend/lib/styling/cn'
import type { AIWritingProps } from './ai-generation-bubble'
import { keepCaretInView } from './caret-in-view'
import { createEditor } from './editor'
import { TextEditorContext, useTextEditor, useTextEditorActions } from './editor-context'
import { TextEditorContextMenu } from './editor-menu'
import { answerShortcut } from './editor-shortcuts'
import { editorTextClass } from './editor-text-class'
import { takeTextIn } from './taken-in'

/**
 * Comes through a dynamic import, and Surface renders it only once the bubble has been opened.
 */
const AIGenerationBubble = lazyScreen(() => import('./ai-generation-bubble'), 'AIGenerationBubble', '')

export interface TextEditorProps
  extends Omit<ComponentProps<'div'>, 'onChange' | 'children' | 'ref'>, AIWritingProps {
  /**
   * A missing value counts as an empty text.
   */
  value?: string
  onChange?: (value: string) => void
  /**
   * What the service holds of the value. Where both change at once, others have written: Undo leaves their words alone.
   */
  stored?: string
  /** The value is markdown, and is written the way it reads. */
  richMarkdown?: boolean
  /** Line breaks become blanks. */
  singleLine?: boolean
  placeholder?: string
  minHeight?: number
  /**
   * Has no effect together with fillContainer, since the parent scrolls there.
   */
  maxHeight?: number
  /** Fills its parent, which scrolls, instead of growing with the text. */
  fillContainer?: boolean
  /**
   * Rendered inside the context, so it reaches the engine, and outside the scrolling container, so
   * it stays put while the text scrolls.
   */
  toolbar?: ComponentType
  disableFormatting?: boolean
  minimalContextMenu?: boolean
  customMenuItems?: readonly PointerMenuEntry[]
  /** Offers to let a text model write. */
  enableAIGeneration?: boolean
  /**
   * Receives the editable element itself, not the wrappers around it.
   */
  ref?: Ref<HTMLDivElement>
}

/** The Studio's own field for writing, in markdown or in plain text. */
export function TextEditor({
  toolbar: Toolbar,
  fillContainer = false,
  singleLine = false,
  ...props
}: TextEditorProps) {
  const { value = '', onChange, stored, richMarkdown = false } = props
  // The initializer runs once per mount, so richMarkdown and singleLine reach the engine only as
  // they stand at the first render. Later values arrive through follow.
  const [editor] = useState(() => createEditor({ isRich: richMarkdown, isSingleLine: singleLine, value }))
  // Without a dependency list this runs after every render, so the engine holds the newest
  // onChange even when the caller passes a new function each time.
  useLayoutEffect(() => editor.listen(onChange))
  // On mount this runs before the engine is attached, because Surface learns its element only in
  // the render that follows.
  useLayoutEffect(() => editor.follow(value, stored), [editor, value, stored])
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
 * The underscored props are taken out only to keep them from being spread onto the div with the
 * other attributes.
 */
function Surface({
  value: _value,
  onChange: _onChange,
  stored: _stored,
  richMarkdown = false,
  placeholder,
  minHeight = 100,
  maxHeight,
  fillContainer,
  disableFormatting = false,
  minimalContextMenu = false,
  customMenuItems = [],
  enableAIGeneration = false,
  aiContext,
  onAIGenerated,
  className,
  style,
  ref,
  ...attributes
}: Omit<TextEditorProps, 'toolbar' | 'singleLine'>) {
  const editor = useTextEditor()
  const commands = useTextEditorActions()
  // Held in state and not in a ref, so that the arrival of the element renders again and the
  // effects below run with it.
  const [surface, setSurface] = useState<HTMLDivElement | null>(null)
  const [menuAt, setMenuAt] = useState<MenuPlace>()
  // Moves from closed to open, and from then on between open and left. In left the bubble stays
  // mounted with isOpen false, so it isn't built anew when it opens again.
  const [bubble, setBubble] = useState<'closed' | 'open' | 'left'>('closed')
  const openBubble = enableAIGeneration ? () => setBubble('open') : undefined

  // A layout effect, so the engine has its element before the browser paints.
  useLayoutEffect(() => (surface ? editor.attach(surface) : undefined), [editor, surface])
  useEffect(() => (surface ? keepCaretInView(surface) : undefined), [surface])
  useEffect(() => (surface ? takeTextIn(surface, editor) : undefined), [surface, editor])
  useEffect(() => {
    // A native listener closes over commands and enableAIGeneration, hence both are dependencies.
    // With AI writing off, openBubble is false instead of a function.
    const onKeyDown = (event: KeyboardEvent) =>
      answerShortcut(event, editor, {
        ...commands,
        openBubble: enableAIGeneration && (() => setBubble('open')),
      })
    surface?.addEventListener('keydown', onKeyDown)
    return () => surface?.removeEventListener('keydown', onKeyDown)
  }, [surface, editor, commands, enableAIGeneration])

  const openMenu = (event: MouseEvent) => {
    // Keeps the browser's own menu from opening over this one.
    event.preventDefault()
    setMenuAt(menuPlace(event))
  }
  // The caller's attributes come last on the div and its style last within style, so an
  // onContextMenu from outside replaces openMenu, and a minHeight in style beats the prop.
  return (
    <>
      <div
        ref={(element) => {
          // The element goes to the state and to the caller's ref alike, as does the null that
          // React passes on removal.
          setSurface(element)
          if (typeof ref === 'function') ref(element)
          else if (ref) ref.current = element
        }}
        role="textbox"
        aria-multiline={!editor.isSingleLine}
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
          customMenuItems={customMenuItems}
          onWrite={openBubble}
          minimal={minimalContextMenu}
          disableFormatting={disableFormatting}
          onClose={() => setMenuAt(undefined)}
        />
      )}
      {bubble !== 'closed' && (
        <AIGenerationBubble
          isOpen={bubble === 'open'}
          onClose={() => setBubble('left')}
          aiContext={aiContext}
          onAIGenerated={onAIGenerated}
        />
      )}
    </>
  )
}
