/*
 * Shows the structured editors for pictures and clips, each in a card with a plain textarea that
 * plays the host's own prompt field. Structure and text are separate states that the editors keep
 * in step. The picture's structure lives in the image settings context, while the clip's is local
 * to its component. Either editor can hand buttons up to the header of its card.
 */
import { useState, type ReactNode } from 'react'
import { StructuredImagePromptEditor } from '@/frontend/components/making/structured-prompts/structured-image-prompt-editor'
import { StructuredVideoPromptEditor } from '@/frontend/components/making/structured-prompts/structured-video-prompt-editor'
import { Textarea } from '@/frontend/components/ui/textarea'
import {
  ImageSettingsProvider,
  useImageSettingsContext,
} from '@/frontend/lib/making/generation-settings/settings-providers'
import { GenerationProvider } from '@/frontend/lib/making/generations/generation-context'
import { composeStructuredVideoPrompt } from '@/frontend/lib/making/prompts/compose-video-prompt'
import type { StructuredVideoPrompt } from '@/frontend/lib/making/prompts/structured-prompts'
import { DesktopSessionProvider } from '@/frontend/lib/session/desktop-session'
import { sampleForm } from './sample-form'
import { Section } from './section'

/**
 * The children are a function, because the editor inside has to receive the setter that fills the
 * header above it.
 */
function Card({
  title,
  text,
  onTextChange,
  children,
}: {
  title: string
  text: string
  onTextChange: (text: string) => void
  children: (onHeaderActions: (actions: ReactNode) => void) => ReactNode
}) {
  // The setter is passed on as it is. React keeps it the same between renders, so an effect in the
  // editor that depends on it does not run again each time the header changes.
  const [actions, setActions] = useState<ReactNode>()
  return (
    <div className="flex w-140 max-w-full flex-col gap-4 rounded-surface bg-surface-1 p-5">
      <div className="flex h-7 items-center justify-between">
        <h3 className="text-ui-13">{title}</h3>
        {actions}
      </div>
      {children(setActions)}
      <Textarea
        aria-label="The host's text"
        value={text}
        onChange={(event) => onTextChange(event.target.value)}
      />
    </div>
  )
}

function Picture() {
  // May be missing, hence the question marks: without a store the editor gets no value and its
  // changes go nowhere. The text is local and is written by both the editor and the textarea.
  const store = useImageSettingsContext()
  const [text, setText] = useState('')
  return (
    <Card title="Picture" text={text} onTextChange={setText}>
      {(onHeaderActions) => (
        <StructuredImagePromptEditor
          entityType="character"
          model={store?.settings.model}
          value={store?.settings.structuredPrompt}
          onChange={(prompt) => store?.actions.updateStructuredPrompt(prompt)}
          template={text}
          onTextChange={setText}
          onHeaderActions={onHeaderActions}
          onSave={() => {}}
        />
      )}
    </Card>
  )
}

function Clip() {
  // Undefined until the first change, so the editor starts without a structure.
  const [prompt, setPrompt] = useState<StructuredVideoPrompt>()
  const [text, setText] = useState('')
  return (
    <Card title="Clip" text={text} onTextChange={setText}>
      {(onHeaderActions) => (
        <StructuredVideoPromptEditor
          value={prompt}
          onChange={(next) => {
            setPrompt(next)
            // A structure that composes to an empty text leaves what was typed, so clearing the
            // fields does not wipe the textarea. Any other result replaces it.
            setText((typed) => composeStructuredVideoPrompt(next) || typed)
          }}
          template={text}
          onHeaderActions={onHeaderActions}
          onSave={() => {}}
        />
      )}
    </Card>
  )
}

/**
 * The picture has to sit below ImageSettingsProvider, where its structure is stored. The form
 * around it is the sample with its idle setters, so the text of the cards never reaches the form's
 * template.
 */
export function StructuredPrompts() {
  return (
    <DesktopSessionProvider>
      <GenerationProvider {...sampleForm}>
        <ImageSettingsProvider entityType="character">
          <Section title="Structured prompts">
            <div className="flex flex-wrap items-start gap-4">
              <Picture />
              <Clip />
            </div>
          </Section>
        </ImageSettingsProvider>
      </GenerationProvider>
    </DesktopSessionProvider>
  )
}
