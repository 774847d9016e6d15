/*
 * Turns the form's fields for subtitles into the body of a request, leaving out optional members
 * that are empty. `filled` works from the inside out: styles without content vanish first, then
 * their group, then the whole customization if position and shadow are empty too.
 */
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'

type SubtitlesFields = Extract<keyof VideoGenerationSettings, 'videoUrl' | `veed${string}`>

export function buildSubtitlesSettings(settings: Pick<VideoGenerationSettings, SubtitlesFields>) {
  // Typed subtitles win over a file, whose address is then left out.
  const content = settings.veedSrtContent.trim()
  const baseline = textStyle(
    settings.veedBaselineFont,
    settings.veedBaselineWeight,
    settings.veedBaselineColor,
  )
  const highlighted = textStyle(
    settings.veedHighlightedFont,
    settings.veedHighlightedWeight,
    settings.veedHighlightedColor,
  )
  return {
    video_url: settings.videoUrl.trim(),
    preset: settings.veedPreset.trim() || 'glass',
    resolution_tier: settings.veedResolutionTier,
    source_duration_seconds: settings.veedSourceDurationSeconds,
    ...filled({
      language: settings.veedLanguage.trim(),
      srt_content: content,
      srt_file_url: content ? undefined : settings.veedSrtFileUrl.trim(),
      customization: filled({
        position: settings.veedPosition,
        shadow: settings.veedShadow,
        text_customizations: filled({ baseline, highlighted }),
      }),
    }),
  }
}

/**
 * A weight of 0 or less becomes 0, which `filled` drops as empty.
 */
const textStyle = (font: string, weight: number, color: string) =>
  filled({ font: font.trim(), weight: Math.max(0, weight), color: color.trim() })

/** The members that say something, or nothing when none does. */
function filled(members: Record<string, unknown>): Record<string, unknown> | undefined {
  // Drops falsy values; the `undefined` for an empty result lets an outer call drop it as well.
  const entries = Object.entries(members).filter(([, value]) => value)
  return entries.length > 0 ? Object.fromEntries(entries) : undefined
}
