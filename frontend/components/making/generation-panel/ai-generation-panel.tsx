/*
 * Wraps the body of a generation form in two layers: outside, the settings provider that matches
 * the form's type, and inside it the context that hands the form's own values to its fields. The
 * panel takes those values and the optional settings stores in one flat set of props. The five
 * stores are split off, and everything else goes to the context unchanged.
 */
import type { ReactNode } from 'react'
import {
  AudioSettingsProvider,
  ImageSettingsProvider,
  TextSettingsProvider,
  UpscalingProvider,
  VideoSettingsProvider,
} from '@/frontend/lib/making/generation-settings/settings-providers'
import type { TextSettingsStore } from '@/frontend/lib/making/generation-settings/text-settings'
import type { UpscalingSettingsStore } from '@/frontend/lib/making/generation-settings/upscaling-settings'
import type { AudioSettingsStore } from '@/frontend/lib/making/generation-settings/use-audio-settings'
import type { ImageSettingsStore } from '@/frontend/lib/making/generation-settings/use-image-settings'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { type GenerationForm, GenerationProvider } from '@/frontend/lib/making/generations/generation-context'

/**
 * A render reads at most one of these, the one for the form's type. If it is undefined, the
 * provider receives undefined.
 */
interface ExistingStores {
  existingImageState?: ImageSettingsStore
  existingVideoState?: VideoSettingsStore
  existingAudioState?: AudioSettingsStore
  existingTextState?: TextSettingsStore
  existingUpscalingState?: UpscalingSettingsStore
}

type PanelProps = GenerationForm & ExistingStores & { children: ReactNode }

/** What every form of a generation stands in: the settings of its medium, and what the form shares with its fields. */
export function AIGenerationPanel({
  existingImageState,
  existingVideoState,
  existingAudioState,
  existingTextState,
  existingUpscalingState,
  children,
  ...form
}: PanelProps) {
  const { type, entityType } = form
  // An element renders where it is placed, not where it is written, so the context and the
  // children end up below the settings provider chosen further down.
  const body = (
    <GenerationProvider {...form}>
      <div
        data-ai-generate-modal-scroll="main"
        className="flex min-h-0 flex-1 flex-col overflow-y-auto overscroll-contain lg:flex-row lg:overflow-hidden"
      >
        {children}
      </div>
    </GenerationProvider>
  )
  // Each type has its own provider component at the root, so a change of type makes React mount
  // everything below it anew, and local state in the children is lost.
  switch (type) {
    case 'image':
      return (
        <ImageSettingsProvider entityType={entityType} existingHookState={existingImageState}>
          {body}
        </ImageSettingsProvider>
      )
    case 'video':
      return (
        <VideoSettingsProvider entityType={entityType} existingHookState={existingVideoState}>
          {body}
        </VideoSettingsProvider>
      )
    case 'audio':
      return <AudioSettingsProvider existingHookState={existingAudioState}>{body}</AudioSettingsProvider>
    case 'text':
      return <TextSettingsProvider existingHookState={existingTextState}>{body}</TextSettingsProvider>
    case 'upscale':
      return <UpscalingProvider existingHookState={existingUpscalingState}>{body}</UpscalingProvider>
    // Any other type gets the form's context without a settings provider around it.
    default:
      return body
  }
}
