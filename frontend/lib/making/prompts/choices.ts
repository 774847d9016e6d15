/** A value that prompts can hold, shown on a card. Prompts are English, so only the description is translated. */
export interface PromptChoice {
  value: string
  /** `{0}` stands for the value. */
  description: string
}

/** A card with a picture below the Studio's address. */
export interface PictureChoice extends PromptChoice {
  image: string
}

/** A card that draws or plays what its key names. */
export interface PreviewChoice extends PromptChoice {
  previewKey: string
}

export const valuesOf = (choices: readonly PromptChoice[]) => choices.map(({ value }) => value)
