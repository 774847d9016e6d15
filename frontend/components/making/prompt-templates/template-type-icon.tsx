import type { PromptType } from '@/frontend/lib/making/prompts/prompt-template'
import { PromptTypeIcon } from '@/frontend/lib/making/prompts/prompt-type-icon'
import { cn } from '@/frontend/lib/styling/cn'

const tints: Record<PromptType, string> = {
  image: 'text-channel-image',
  video: 'text-channel-video',
  audio: 'text-channel-audio',
  '3d': 'text-channel-3d',
  text: 'text-channel-text',
}

/** The medium of a template, in the color that the medium has everywhere. */
export function TemplateTypeIcon({ promptType, className }: { promptType: PromptType; className?: string }) {
  return <PromptTypeIcon type={promptType} className={cn('size-4 shrink-0', tints[promptType], className)} />
}
