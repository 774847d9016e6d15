/*
 * Lets somebody instruct a text model and puts its answer into the surrounding editor. The
 * instruction, the text and the selection form one task, which both the price on the button and
 * the request are made from. The controller of a running request is kept as state: while it is
 * there, no second request can start, the button shows a spinner, and closing the dialog cancels
 * it. Failures stay in the dialog next to the prompt, with the instruction kept for another try.
 */
import { Settings2, Sparkles } from 'lucide-react'
import { useEffect, useState } from 'react'
import { PromptTemplateSelector } from '@/frontend/components/making/prompt-templates/prompt-template-selector'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { textModelTab } from '@/frontend/lib/making/models/model-tabs'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import { usePriceCatalog } from '@/frontend/lib/making/pricing/use-ai-pricing-catalog'
import { useTextEditor } from './editor-context'
import {
  type AIGenerationSettings,
  defaultWritingSettings,
  estimateWritingCost,
  requestWriting,
} from './writing-request'

export interface AIWritingProps {
  /** For templates that take in what the text is about. */
  aiContext?: string
  /**
   * Gets the editor's whole content after the answer was put in, not the answer alone.
   */
  onAIGenerated?: (value: string, usage: unknown) => void
}

interface AIGenerationBubbleProps extends AIWritingProps {
  isOpen: boolean
  onClose: () => void
}

/** Asks for what is to be written, and puts it in place of the selection or of the whole text. */
export function AIGenerationBubble({ isOpen, onClose, aiContext, onAIGenerated }: AIGenerationBubbleProps) {
  const copy = useStudioCopy()
  const editor = useTextEditor()
  // The selection outlasts the move of the focus into this dialog, since the editor ignores
  // selection changes outside its own element.
  const { content, selection } = editor.read()
  const prices = usePriceCatalog()
  const [settings, setSettings] = useState(defaultWritingSettings)
  const [instruction, setInstruction] = useState('')
  const [showsSettings, setShowsSettings] = useState(false)
  const [error, setError] = useState<string>()
  // Undefined as long as nothing is being generated.
  const [request, setRequest] = useState<AbortController>()
  // An answer that nobody waits for any more changes nothing.
  useEffect(() => () => request?.abort(), [request])

  // Without a selection, `selected` is undefined. Trimming makes an instruction of mere spaces
  // count as empty.
  const task = { content, selected: selection?.text, instruction: instruction.trim() }
  const canGenerate = task.instruction !== '' && !request
  // Aborting comes first, so that `generate` finds its signal aborted and touches neither the
  // error nor the request. The instruction isn't cleared here.
  const close = () => {
    request?.abort()
    setRequest(undefined)
    setError(undefined)
    onClose()
  }
  const generate = async () => {
    // The Enter key gets here without passing the button, so its disabled state alone wouldn't
    // stop an empty or a second request.
    if (!canGenerate) return
    // Kept in a local constant, because after the wait the state may already hold another request
    // or none.
    const asked = new AbortController()
    setRequest(asked)
    setError(undefined)
    try {
      const { text: written, usage } = await requestWriting(task, settings, asked.signal)
      // An answer of mere whitespace would wipe out the selection or the whole text. Thrown inside
      // the `try`, it is shown like any other failure.
      if (!written?.trim()) throw new Error(text('The model wrote nothing. Try another instruction.'))
      // The selection's offsets count characters of the shown text, which in a rich editor differs
      // from its markdown. That is why a part goes through `replaceShown`, while `replace` takes
      // the whole content.
      if (selection) editor.replaceShown(selection, written)
      else editor.replace(written)
      setInstruction('')
      // Not `close`, which would abort a request that has already been answered.
      onClose()
      // Read again, because `content` still is the text from before the answer.
      onAIGenerated?.(editor.read().content, usage)
    } catch (reason) {
      // Whoever cancelled knows about it, so an aborted request leaves no error.
      if (!asked.signal.aborted) setError(humanizeError(reason, text('Nothing was written. Try again.')))
    }
    // After an abort, `close` has already cleared the state, and a newer request may stand there
    // by now. Clearing it again would hide that one's spinner and allow another beside it.
    if (!asked.signal.aborted) setRequest(undefined)
  }

  return (
    <StudioModalShell
      isOpen={isOpen}
      onClose={close}
      layout="dialog"
      title={copy('AI Generation')}
      icon={<Sparkles aria-hidden />}
    >
      <div className="flex flex-col gap-5 overflow-y-auto p-5">
        {selection && (
          <p className="text-ui-12 text-ink-2">
            {copy('Selected text:')} “{shortened(selection.text)}”
          </p>
        )}
        <LabeledField label={copy('Text Template Library')}>
          <PromptTemplateSelector
            type="text"
            selectionMode="single"
            context={aiContext}
            onTagsSelected={setInstruction}
          />
        </LabeledField>
        <LabeledField label={copy('Prompt')} htmlFor="writing-instruction" error={error && copy(error)}>
          <Textarea
            id="writing-instruction"
            data-initial-focus
            value={instruction}
            onChange={(event) => setInstruction(event.target.value)}
            onKeyDown={(event) => {
              // Shift+Enter begins a new line, and an Enter that confirms composed characters, as
              // in Japanese input, belongs to the composition.
              if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return
              // Otherwise the key would also put a line break into the instruction.
              event.preventDefault()
              void generate()
            }}
            placeholder={copy(
              selection
                ? text('Template and instructions for rewriting the selection…')
                : text('Template and instructions for generated content…'),
            )}
            className="min-h-30 resize-y font-mono"
          />
        </LabeledField>
        {showsSettings && <WritingSettings settings={settings} onChange={setSettings} />}
        <div className="flex flex-wrap items-center gap-2">
          <PlainSelect
            aria-label={copy('Model')}
            className="w-50"
            value={settings.model}
            options={textModelTab.models}
            onChange={(model) => setSettings({ ...settings, model })}
          />
          <StudioButton
            variant="ghost"
            iconOnly
            pressed={showsSettings}
            aria-label={copy('Advanced Settings')}
            title={copy('Advanced Settings')}
            onClick={() => setShowsSettings(!showsSettings)}
          >
            <Settings2 aria-hidden />
          </StudioButton>
          <StudioButton
            variant="primary"
            className="ml-auto"
            disabled={!canGenerate}
            onClick={() => void generate()}
          >
            {request ? <Spinner size="sm" /> : <Sparkles aria-hidden />}
            {request ? copy('Generating...') : copy('Generate')}
            {!request && (
              <span className="tabular-nums">
                {formatDollars(estimateWritingCost(task, settings, prices), copy, 2)}
              </span>
            )}
          </StudioButton>
        </div>
      </div>
    </StudioModalShell>
  )
}

/**
 * A selection of 60 characters appears as its first 50 and three dots; one of exactly 50 stays
 * whole.
 */
const shortened = (words: string) => (words.length > 50 ? `${words.slice(0, 50)}...` : words)

interface WritingSettingsProps {
  settings: AIGenerationSettings
  onChange: (settings: AIGenerationSettings) => void
}

/**
 * Holds no state of its own: each slider hands up a copy of all settings with its one value
 * changed, so the model chosen outside is kept. The token slider can stop at 1024, 2048, 3072 and
 * 4096.
 */
function WritingSettings({ settings, onChange }: WritingSettingsProps) {
  const copy = useStudioCopy()
  return (
    <>
      <LabeledField label={copy('Temperature')}>
        <GenerationSlider
          aria-label={copy('Temperature')}
          min={0}
          max={2}
          step={0.1}
          value={settings.temperature}
          onChange={(temperature) => onChange({ ...settings, temperature })}
        />
      </LabeledField>
      <LabeledField
        label={copy('Max Tokens')}
        description={copy('GPT text models use a minimum of 1024 tokens in this editor.')}
      >
        <GenerationSlider
          aria-label={copy('Max Tokens')}
          min={1024}
          max={4096}
          step={1024}
          value={settings.maxTokens}
          onChange={(maxTokens) => onChange({ ...settings, maxTokens })}
        />
      </LabeledField>
    </>
  )
}
