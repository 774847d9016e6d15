/*
 * Lays out one panel as a number, a title, an optional duration, a delete button and the text. It
 * keeps no copy of what is typed: each change goes up with the panel's index and comes back as new
 * props. Enter leads from the title to the text.
 */
import { Trash2 } from 'lucide-react'
import { memo, useRef } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { EditedPanel } from '@/frontend/lib/writing/texts/panel-edits'
import { getPanelDuration } from '@/frontend/lib/writing/texts/panel-script'
import { PanelDurationField, PanelTextField, PanelTitleField } from './panel-fields'
import { panelWords } from './panel-words'

/**
 * The panel's fields arrive as separate props, so the shallow comparison of memo sees their
 * values. A panel read anew from the script with the same contents isn't drawn again.
 */
interface PanelSectionProps extends EditedPanel {
  /** From 0. */
  index: number
  hasDuration: boolean
  /**
   * This and the callbacks below must stay the same functions between draws, or every panel is
   * drawn at each key. They take the index so that one function can serve all panels.
   */
  onTitle: (index: number, title: string) => void
  onText: (index: number, text: string) => void
  onDuration: (index: number, seconds: number) => void
  /**
   * The button prevents the default of mousedown, so a press leaves the focus in the field and no
   * onBlur comes before the deletion.
   */
  onDelete: (index: number) => void
  onBlur: () => void
}

/** One panel of the editor. A key in one of a hundred draws only that one anew. */
export const PanelSection = memo(function PanelSection(props: PanelSectionProps) {
  const { index, headerTitle, body, durationSeconds, hasDuration, onBlur } = props
  const copy = useStudioCopy()
  const words = panelWords(hasDuration)
  const text = useRef<HTMLTextAreaElement>(null)
  // Index 4 is shown as 05, but labels say 5.
  const number = index + 1
  const remove = copy(words.removeOne, number)
  // The editor finds the title as the first textarea in here and the text as the second, so their
  // order matters when it places the caret.
  return (
    <section
      aria-label={copy(words.one, number)}
      className="group/panel grid grid-cols-[1.75rem_minmax(0,1fr)] gap-x-2 rounded-surface py-3"
    >
      <span aria-hidden className="text-ui-12 leading-5.5 text-ink-2 tabular-nums">
        {String(number).padStart(2, '0')}
      </span>
      <div className="flex min-w-0 flex-col gap-1">
        <div className="flex items-start gap-2">
          <PanelTitleField
            label={copy(words.titleOfOne, number)}
            subject={`panel ${number} title`}
            placeholder={copy(words.title)}
            value={headerTitle}
            onChange={(title) => props.onTitle(index, title)}
            onBlur={onBlur}
            onKeyDown={(event) => {
              // While a word is being composed, Enter accepts it and mustn't move on.
              if (event.key !== 'Enter' || event.nativeEvent.isComposing) return
              // Keeps the key from also typing a line break.
              event.preventDefault()
              text.current?.focus()
            }}
          />
          {hasDuration && (
            <PanelDurationField
              label={copy('Panel {0} duration in seconds', number)}
              value={getPanelDuration({ durationSeconds })}
              onChange={(seconds) => props.onDuration(index, seconds)}
              onBlur={onBlur}
            />
          )}
          <StudioButton
            size="sm"
            variant="ghost"
            iconOnly
            aria-label={remove}
            title={remove}
            onMouseDown={(event) => event.preventDefault()}
            onClick={() => props.onDelete(index)}
            className="-my-1 opacity-0 group-focus-within/panel:opacity-100 group-hover/panel:opacity-100 pointer-coarse:opacity-100"
          >
            <Trash2 aria-hidden />
          </StudioButton>
        </div>
        <PanelTextField
          ref={text}
          label={copy(words.scriptOfOne, number)}
          subject={`panel ${number} script`}
          placeholder={copy('Describe the action and dialogue…')}
          value={body}
          onChange={(text) => props.onText(index, text)}
          onBlur={onBlur}
        />
      </div>
    </section>
  )
})
