/*
 * Lists the saved bubble styles, applies one to the draft being edited, removes one after a second
 * press, and saves the current look under a name. One query feeds both lists, and each list picks
 * its rows by the project id of a style. Applying goes through the draft only, while saving and
 * removing are mutations that run on their own. The two mutations share one problem text, which is
 * cleared as either starts and filled if it fails.
 */
import { Trash2 } from 'lucide-react'
import { useState } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  type BookOfStyles,
  type StyleScope,
  useBubbleStyles,
  useDeleteBubbleStyle,
  useSaveBubbleStyle,
} from '@/frontend/lib/page-editor/use-bubble-styles'
import { BUBBLE_SHAPES } from '@/frontend/lib/pages/bubble-shapes'
import {
  applyBubbleStyle,
  applyBubbleTextStyle,
  type BubbleStyle,
  toBubbleStyleSettings,
} from '@/frontend/lib/pages/bubble-styles'
import { FieldLabelRow } from '../controls/field-label-row'
import { BubbleThumbnail } from './bubble-drawing'
import { BubbleSection } from './bubble-section'
import type { BubbleEditing } from './use-bubble-draft'

/** The looks that are kept for this book and for all books, and a way to keep this one. */
export function SavedStylesSection({ editing, book }: { editing: BubbleEditing; book: BookOfStyles }) {
  const copy = useStudioCopy()
  const { bubble, words, change, selectPoint } = editing
  const styles = useBubbleStyles(book)
  const saving = useSaveBubbleStyle()
  const deleting = useDeleteBubbleStyle()
  const [name, setName] = useState('')
  // The one style whose removal waits for confirmation. Both lists read it, so marking a style in
  // one list unmarks whatever was marked in the other.
  const [markedId, mark] = useState<string>()
  const [problem, setProblem] = useState('')

  const apply = ({ settings }: BubbleStyle) => {
    // Bubble and words go into a single change, worked out from the draft that is handed in and
    // not from the values of this render. Where the draft has no words, the text style is skipped
    // and they stay absent.
    change((draft) => ({
      bubble: applyBubbleStyle(draft.bubble, settings),
      words: draft.words && applyBubbleTextStyle(draft.words, settings),
    }))
    // The applied style may bring another shape, so no point chosen on the former outline stays
    // selected.
    selectPoint(undefined)
  }
  // Takes two presses on the same style. With A marked, a press on B only moves the mark to B, and
  // a second press on B deletes it.
  const remove = ({ id }: BubbleStyle) => {
    if (id !== markedId) {
      mark(id)
      return
    }
    setProblem('')
    deleting.mutate(
      { ...book, styleId: id },
      {
        // The mark falls only on success. After a failure the button still asks for confirmation,
        // so one more press tries again.
        onSuccess: () => mark(undefined),
        onError: ({ message }) => setProblem(message || copy('Could not remove style')),
      },
    )
  }

  // A shape that isn't in the list is called "Custom", which makes the usual name "Custom bubble"
  // in English. This name is both the placeholder and what an empty field saves.
  const shape = BUBBLE_SHAPES.find(({ id }) => id === bubble.shape)
  const usualName = copy('{0} bubble', copy(shape?.label ?? 'Custom'))
  const save = (scope: StyleScope) => {
    setProblem('')
    // A name of spaces only is trimmed to nothing and gives way to the usual name. The settings
    // are taken from the bubble and words of this render, so a save keeps what is on screen.
    saving.mutate(
      { ...book, scope, name: name.trim() || usualName, settings: toBubbleStyleSettings(bubble, words) },
      {
        // Emptied on success only, so a name that couldn't be saved is still there for another
        // try.
        onSuccess: () => setName(''),
        onError: ({ message }) => setProblem(message || copy('Could not save style')),
      },
    )
  }

  // Shared by both lists, which differ just in title and in which project ids they hold. One
  // running removal therefore disables the remove buttons of both.
  const list = { onApply: apply, onRemove: remove, markedId, isRemoving: deleting.isPending, styles }
  return (
    <BubbleSection title={copy('Saved styles')}>
      <p className="text-ui-12 text-ink-2">
        {copy(
          'Styles keep the shape, finish, and typography. Dialogue and placement stay unique to each bubble.',
        )}
      </p>
      <StyleList {...list} title={copy('This project')} holds={(id) => id === book.projectId} />
      <StyleList {...list} title={copy('My library')} holds={(id) => !id} />
      <div>
        <FieldLabelRow label={copy('Save current style')} />
        <Input
          aria-label={copy('Save current style')}
          value={name}
          maxLength={80}
          placeholder={usualName}
          onChange={({ target }) => setName(target.value)}
          className="mb-2 h-8 md:text-ui-12"
        />
        <div className="flex flex-wrap gap-2">
          <StudioButton size="sm" disabled={saving.isPending} onClick={() => save('project')}>
            {copy(saving.isPending ? 'Saving…' : 'Save to this project')}
          </StudioButton>
          <StudioButton size="sm" disabled={saving.isPending} onClick={() => save('library')}>
            {copy('Save to my library')}
          </StudioButton>
        </div>
      </div>
      {problem && (
        <p role="alert" className="text-ui-12 text-fault">
          {copy(problem)}
        </p>
      )}
    </BubbleSection>
  )
}

interface StyleListProps {
  title: string
  styles: ReturnType<typeof useBubbleStyles>
  /** Whether styles of this book stand in this list. */
  holds: (projectId: string | null | undefined) => boolean
  markedId: string | undefined
  isRemoving: boolean
  onApply: (style: BubbleStyle) => void
  onRemove: (style: BubbleStyle) => void
}

function StyleList({ title, styles, holds, markedId, isRemoving, onApply, onRemove }: StyleListProps) {
  const copy = useStudioCopy()
  // Data that hasn't arrived counts as an empty list. The message about a failed read stands only
  // where there are no rows, so styles already at hand stay visible and usable after an error.
  const own = (styles.data ?? []).filter(({ project_id }) => holds(project_id))
  return (
    <div role="group" aria-label={title}>
      <h4 className="mb-1 text-ui-12 text-ink-2">{title}</h4>
      {own.length === 0 && (
        <p className="text-ui-12">
          {copy(styles.isError ? 'Saved styles couldn’t be read.' : 'No saved styles yet.')}
        </p>
      )}
      {own.map((style) => {
        const { id, name, settings } = style
        // A marked row trades its bin icon for a worded danger button, and its accessible label
        // changes with it.
        const isMarked = id === markedId
        return (
          <div key={id} className="flex items-center gap-1">
            <button
              type="button"
              onClick={() => onApply(style)}
              className="flex min-w-0 flex-1 items-center gap-3 rounded-control px-2 py-1.5 text-left text-ui-13 hover:bg-ink/7"
            >
              <BubbleThumbnail settings={settings} className="w-9 shrink-0" />
              <span className="truncate">{name}</span>
            </button>
            <StudioButton
              variant={isMarked ? 'danger' : 'ghost'}
              size="sm"
              iconOnly={!isMarked}
              disabled={isRemoving}
              aria-label={copy(isMarked ? 'Confirm removing {0}' : 'Remove {0}', name)}
              onClick={() => onRemove(style)}
            >
              {isMarked ? copy('OK') : <Trash2 aria-hidden />}
            </StudioButton>
          </div>
        )
      })}
    </div>
  )
}
