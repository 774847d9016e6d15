import { canvasSafeClass } from '@/frontend/components/making/prompt-fields/prompt-field-classes'

/** For what is used on a card: it neither moves the card nor the canvas, and keeps its keys and its wheel. */
export const cardControlClass = `${canvasSafeClass} workflow-no-wheel nokey cursor-auto`
