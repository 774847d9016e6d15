/** Where a field stands on a canvas of nodes, typing, selecting and scrolling in it leave the canvas alone. */
export const canvasSafeClass = 'nodrag nowheel nopan'

const keyboardRing =
  'inset-ring inset-ring-transparent [:root:not([data-pointer-focus])_&:focus-visible]:inset-ring-ink/20'

export const PROMPT_FIELD_STACK_CLASS = 'flex flex-col gap-1.5'

export const PROMPT_FIELD_LABEL_CLASS = 'text-ui-11 font-semibold tracking-[0.08em] text-ink-2 uppercase'

export const PROMPT_INPUT_CLASS = `w-full rounded-control bg-surface-2 px-3 py-2 text-ui-13 text-ink outline-none placeholder:text-ink-2 ${keyboardRing}`

export const PROMPT_TEXTAREA_CLASS = `${PROMPT_INPUT_CLASS} ${canvasSafeClass} workflow-no-wheel block min-h-26 resize-none overflow-y-auto overscroll-contain`

export const PROMPT_SELECT_TRIGGER_CLASS = `nodrag h-9 rounded-control bg-surface-2 text-ui-13 outline-none hover:bg-surface-3 focus:bg-surface-3 data-popup-open:bg-surface-3 data-popup-open:inset-ring-ink/20 ${keyboardRing}`

export const PROMPT_HEADER_SELECT_CLASS =
  'nodrag h-10 bg-transparent text-ui-13 font-medium hover:bg-transparent focus:bg-transparent'

export const PROMPT_CARD_LABEL_CLASS = 'text-ui-13 font-medium text-ink'

export const EXPANDABLE_PROMPT_TEXTAREA_CLASS = `${canvasSafeClass} block min-h-28 w-full flex-auto resize-none overscroll-contain bg-transparent px-3 pt-2.5 text-ui-15 leading-snug text-ink outline-none placeholder:text-ink-2`

/** Lets a prompt grow with a large window, where a studio's panels stand side by side. */
export const EXPANDED_PROMPT_HEIGHT_CLASS = 'lg:min-h-[clamp(12rem,34dvh,30rem)]'
