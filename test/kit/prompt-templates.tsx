/*
 * Shows the prompt template pickers and the prompt card against a query cache filled with
 * generated prompts. The exported component puts the prompts into the cache before its children
 * render, so the pickers can read them without a request. Each set of pickers keeps its own text,
 * which two selectors, a library field and a textarea all write to. The pickers appear twice, once
 * on the page and once in a dialog, and the two share the cache but no text.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { PromptCard } from '@/frontend/components/making/generation-panel/prompt-card'
import { PromptTemplateSelector } from '@/frontend/components/making/prompt-templates/prompt-template-selector'
import { TemplateLibraryField } from '@/frontend/components/making/prompt-templates/template-library-field'
import { Textarea } from '@/frontend/components/ui/textarea'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { GenerationProvider } from '@/frontend/lib/making/generations/generation-context'
import { PROMPT_MEDIA_TYPES } from '@/frontend/lib/making/prompts/prompt-template'
import type { UserPrompt } from '@/frontend/lib/making/prompts/stored-prompt'
import { DesktopSessionProvider } from '@/frontend/lib/session/desktop-session'
import { Opener } from './opener'
import { sampleForm } from './sample-form'
import { Section } from './section'

/**
 * Every third title is Japanese, from index 0 on: 0 and 3 are, 1 and 2 are not. Types go round by
 * index % 5, and a position that PROMPT_MEDIA_TYPES lacks falls back to 'text'.
 */
const saved = Array.from({ length: 2000 }, (_, index): UserPrompt => ({
  id: `saved-${index}`,
  title: index % 3 ? `Harbour study ${index}` : `夜明けの港 ${index}`,
  type: PROMPT_MEDIA_TYPES[index % 5]?.value ?? 'text',
  entityType: 'general',
  category: 'Study',
  content: `A misty harbour at dawn, seen from the {context}. Take ${index}.`,
  created_at: '',
}))

function Pickers() {
  // The last writer wins: a choice in any of the pickers replaces what was typed.
  const [text, setText] = useState('')
  const [meta, setMeta] = useState('')
  // Spread into both selectors, so they report to the same two states and the output shows the ids
  // of whichever spoke last.
  const heard = {
    onTagsSelected: setText,
    onSelectionMetaChange: ({ ids }: { ids: string[] }) => setMeta(ids.join(', ')),
  }
  return (
    <div className="flex w-full max-w-140 flex-col gap-4">
      <PromptTemplateSelector type="image" selectionMode="single" context="lamplighter's boat" {...heard} />
      <PromptTemplateSelector type="text" entityType="character" {...heard} />
      <TemplateLibraryField
        mediaType="video"
        promptEntityType="scene"
        hideSectionLabels
        onComposedPromptChange={setText}
      >
        <Textarea
          aria-label="Prompt"
          value={text}
          onChange={(event) => setText(event.target.value)}
          className="min-h-32"
        />
      </TemplateLibraryField>
      <output>{meta}</output>
    </div>
  )
}

function PlacePrompt() {
  const [template, setTemplate] = useState('')
  // Spread after sampleForm, so these keys win over its empty template, its idle setter and its
  // 'character'. The rest, such as the type 'image', stays as the sample has it.
  const place = { template, setTemplateAction: setTemplate, entityType: 'place', context: 'Lantern Row' }
  return (
    <GenerationProvider {...sampleForm} {...place}>
      <div className="w-full max-w-140">
        <PromptCard />
      </div>
    </GenerationProvider>
  )
}

/** With as many saved prompts as people may come to keep. */
export function PromptTemplates() {
  const client = useQueryClient()
  // The initialiser of useState runs during the first render, before any child renders. An effect
  // would run only after the children had already looked into the cache.
  useState(() => client.setQueryData(['userPrompts'], saved))
  return (
    <DesktopSessionProvider>
      <Section title="Templates">
        <Pickers />
      </Section>
      <Section title="A place in 3D">
        <PlacePrompt />
      </Section>
      <Opener name="In a dialog">
        {(open, close) => (
          <WorkspaceDialog open={open} onClose={close} title="New clip">
            <Pickers />
          </WorkspaceDialog>
        )}
      </Opener>
    </DesktopSessionProvider>
  )
}
