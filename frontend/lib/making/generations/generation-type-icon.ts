/*
 * Gives each known type of generation its icon, and a page of text to every type that the table
 * does not hold.
 */
import { AudioLines, Box, FileText, Image, type LucideIcon, MessageCircle, Video } from 'lucide-react'
import { createElement } from 'react'

const icons = new Map([
  ['agent_chat', MessageCircle],
  ['character_chat', MessageCircle],
  ['image_generation', Image],
  ['image_upscaling', Image],
  ['upscale', Image],
  ['model3d_generation', Box],
  ['splat_generation', Box],
  ['video_generation', Video],
  ['multi_speaker_lip_sync', Video],
  ['audio_generation', AudioLines],
])

export function generationTypeIcon(type: string): LucideIcon {
  return icons.get(type) ?? FileText
}

/**
 * Hidden from screen readers, so the type must also be told in words where it matters.
 */
export function GenerationTypeIcon({ type, size = 'size-4' }: { type: string; size?: string }) {
  return createElement(generationTypeIcon(type), { 'aria-hidden': true, className: size })
}
