import type { PromptCamera } from '../prompts/structured-prompts'

/** Everything that a fill of one medium's prompt needs to know. */
export interface FillTable<Prompt> {
  /** For the model, up to the schema of its answer. */
  instructions: string
  /** What is made where no record says what it is for. */
  medium: string
  /** Stands above the fields that the model finds filled. */
  filledHeading: string
  maxTokens: number
  /** In the order in which the model reads them. */
  fields: readonly FillField<Prompt>[]
}

/** One value that a fill may set. */
export interface FillField<Prompt> {
  /** Where it stands in the model's answer, as in "camera.angle". */
  name: string
  read: (prompt: Prompt) => unknown
  /** Without a value, the field is emptied. */
  write: (prompt: Prompt, value?: unknown) => Prompt
  /** What of an answer can be used; a text by default. */
  accept?: (answer: unknown) => unknown
  /** The model isn't told what stands there. */
  isUntold?: boolean
}

export function plainField<Prompt>(name: keyof Prompt & string): FillField<Prompt> {
  return {
    name,
    read: (prompt) => prompt[name],
    write: (prompt, value) => ({ ...prompt, [name]: value }),
  }
}

export function cameraField<Prompt extends { camera?: Partial<PromptCamera> }>(
  part: keyof PromptCamera,
): FillField<Prompt> {
  return {
    name: `camera.${part}`,
    read: ({ camera }) => camera?.[part],
    write: (prompt, value) => ({ ...prompt, camera: { ...prompt.camera, [part]: value } }),
  }
}
