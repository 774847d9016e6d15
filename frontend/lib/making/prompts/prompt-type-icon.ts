/*
 * Draws a small decorative icon for a prompt's medium: picture, clip, sound and 3D each have their
 * own, and any other type gets the letter icon.
 */
import { AudioLines, Box, Image, type LucideIcon, Type, Video } from 'lucide-react'
import { createElement } from 'react'
import type { PromptType } from './prompt-template'

const icons = new Map<string, LucideIcon>([
  ['image', Image],
  ['video', Video],
  ['audio', AudioLines],
  ['3d', Box],
])

/** In the color of the text around it. */
export function PromptTypeIcon({ type, className = 'size-4' }: { type: PromptType; className?: string }) {
  return createElement(icons.get(type) ?? Type, { 'aria-hidden': true, className })
}
