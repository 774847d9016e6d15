/*
 * Shows one side of the image direction, chosen by name, under a common heading with the autofill
 * button and its error. The fields and the autofill both work on the shared prompt, so this
 * component passes no values between them.
 */
import type { ComponentType } from 'react'
import { PromptEditorSection } from '@/frontend/components/making/prompt-fields/prompt-editor-section'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { AutofillButton, AutofillError } from '../autofill-button'
import { CameraFields } from './camera-fields'
import { useImageStudioPrompt } from './image-prompt'
import { SettingFields } from './setting-fields'
import { StyleFields } from './style-fields'
import { SubjectFields } from './subject-fields'

/**
 * Each entry pairs a title with the component for its fields. Using satisfies checks that shape
 * but keeps the exact keys, from which the focus prop takes its type.
 */
const focuses = {
  subjects: [text('Subjects'), SubjectFields],
  style: [text('Style & mood'), StyleFields],
  setting: [text('Setting & light'), SettingFields],
  camera: [text('Camera'), CameraFields],
} satisfies Record<string, [title: string, ComponentType]>

/** One side of the next picture, field by field. */
export function ImageDirectionSection({ focus = 'subjects' }: { focus?: keyof typeof focuses }) {
  const copy = useStudioCopy()
  const { autofill } = useImageStudioPrompt()
  // Capitalized because JSX treats a lower-case tag as an HTML element and not as a component.
  const [title, Fields] = focuses[focus]
  return (
    <PromptEditorSection
      title={copy(title)}
      headerExtra={
        <AutofillButton
          autofill={autofill}
          hint={copy('Auto-fill empty fields based on your creative direction')}
        />
      }
    >
      <AutofillError error={autofill.error} />
      <Fields />
    </PromptEditorSection>
  )
}
