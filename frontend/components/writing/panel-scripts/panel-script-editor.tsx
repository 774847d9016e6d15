import { Plus } from 'lucide-react'
import { useLayoutEffect, useRef, useState } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  changePanel,
  type EditedPanel,
  type EditedScript,
  readEditedScript,
  removePanel,
  type ScriptPlace,
  typeInNote,
  typeInPanel,
  writeEditedScript,
} from '@/frontend/lib/writing/texts/panel-edits'
import { PanelTextField } from './panel-fields'
import { PanelSection } from './panel-section'
import { panelWords } from './panel-words'
import { usePanelKeys } from './use-panel-keys'

export interface PanelScriptEditorProps {
  value: string
  /** Receives the whole new script. */
  onChange: (script: string) => void
  /** Told the place of a deleted panel, from 0, after the new script. */
  onPanelRemoved?: (index: number) => void
  /** Told of panels that came in between others: the place of the first, from 0, after the new script. */
  onPanelsInserted?: (index: number, count: number) => void
  /** Told when any field is left. */
  onBlur?: () => void
  /** For scenes: each panel says how many seconds it lasts. */
  showDurations?: boolean
  /** Where somebody goes on who was typing in the field that this editor takes the place of. */
  startsAt?: ScriptPlace
}

/** A script, panel by panel. */
export function PanelScriptEditor(props: PanelScriptEditorProps) {
  const { value, onChange, onPanelRemoved, onPanelsInserted, onBlur, showDurations = false, startsAt } = props
  const copy = useStudioCopy()
  const words = panelWords(showDurations)
  const script = readEditedScript(value)
  const { note, panels } = script
  const { keys, forgetKey } = usePanelKeys(panels.map(({ headerTitle, body }) => `${headerTitle}\n${body}`))
  const [isInNote, setIsInNote] = useState(false)
  const [deleted, setDeleted] = useState<number>()
  const { listRef, moveTo } = useCaretMoves(startsAt)
  /** The panel whose header somebody is typing in the text before it. */
  const begun = useRef(startsAt?.field === 'title' ? startsAt.panel : undefined)

  const write = (next: EditedScript) => onChange(writeEditedScript(next))
  const change = (index: number, edit: Partial<EditedPanel>) => write(changePanel(script, index, edit))

  const remove = (index: number) => {
    moveTo({ panel: Math.min(index, panels.length - 2), field: 'body', offset: 0 })
    forgetKey(index)
    write(removePanel(script, index))
    onPanelRemoved?.(index)
  }

  /** What was typed may have begun panels at a place. */
  const type = ({ script: next, added, caret }: ReturnType<typeof typeInPanel>, place: number) => {
    if (caret) {
      moveTo(caret, () => {
        begun.current = caret.field === 'title' ? caret.panel : undefined
      })
    }
    write(next)
    if (added > 0 && place < panels.length) onPanelsInserted?.(place, added)
  }

  const actions = useSteadyFunctions({
    onTitle(index: number, title: string) {
      const rest = begun.current === index && /^\d*:\s*/.exec(title)
      // Of "# Panel 12: Night", the new panel's title field gets "2: Night".
      if (rest) begun.current = undefined
      change(index, { headerTitle: rest ? title.slice(rest[0].length) : title })
    },
    onText: (index: number, text: string) => type(typeInPanel(script, index, text), index + 1),
    onDuration: (index: number, durationSeconds: number) => change(index, { durationSeconds }),
    onDelete(index: number) {
      const { headerTitle = '', body = '' } = panels[index] ?? {}
      if ((headerTitle + body).trim()) setDeleted(index)
      else remove(index)
    },
    onBlur() {
      begun.current = undefined
      onBlur?.()
    },
  })

  const add = () => {
    const panel = { headerTitle: '', body: '', ...(showDurations && { durationSeconds: 5 }) }
    moveTo({ panel: panels.length, field: 'title', offset: 0 })
    write({ ...script, panels: [...panels, panel] })
  }

  return (
    <>
      {(note.trim() || isInNote) && (
        // Emptied, the note stays until it is left: something else may be typed in its place.
        <div onFocus={() => setIsInNote(true)} onBlur={() => setIsInNote(false)}>
          <PanelTextField
            label={copy('Scene note')}
            subject="scene note"
            placeholder={copy('Scene note')}
            value={note}
            onChange={(text) => type(typeInNote(script, text), 0)}
            onBlur={() => actions.onBlur()}
            className="text-ink-2"
          />
        </div>
      )}
      <div ref={listRef} className="flex flex-col">
        {panels.map((panel, index) => (
          <PanelSection key={keys[index]} index={index} hasDuration={showDurations} {...panel} {...actions} />
        ))}
      </div>
      {panels.length === 0 && <p className="py-3 pl-9 text-ui-15 text-ink-2">{copy(words.begin)}</p>}
      <StudioButton variant="ghost" onClick={add} className="mt-2 ml-5 self-start">
        <Plus aria-hidden />
        {copy(words.add)}
      </StudioButton>
      <ConfirmationModal
        isOpen={deleted !== undefined}
        onClose={() => setDeleted(undefined)}
        onConfirm={() => {
          if (deleted !== undefined) remove(deleted)
        }}
        title={copy(words.remove)}
        itemName={panels[deleted ?? -1]?.headerTitle.trim() || copy(words.one, (deleted ?? 0) + 1)}
        confirmText={copy(words.remove)}
      />
    </>
  )
}

/** Puts the caret somewhere else once the new script is shown. */
function useCaretMoves(first?: ScriptPlace) {
  const listRef = useRef<HTMLDivElement>(null)
  const wanted = useRef<{ place: ScriptPlace; onMoved?: () => void } | undefined>(first && { place: first })
  useLayoutEffect(() => {
    if (!wanted.current) return
    const { place, onMoved } = wanted.current
    wanted.current = undefined
    const fields = listRef.current?.children[place.panel]?.querySelectorAll('textarea')
    const field = fields?.[place.field === 'title' ? 0 : 1]
    field?.focus()
    field?.setSelectionRange(place.offset, place.offset)
    onMoved?.()
  })
  return {
    listRef,
    moveTo: (place: ScriptPlace, onMoved?: () => void) => {
      wanted.current = { place, onMoved }
    },
  }
}
