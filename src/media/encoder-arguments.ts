export interface Encoding {
  input: string
  output: string
  /** In seconds. */
  start: number
  duration: number
  isPreview: boolean
}

/** What FFmpeg is told for a preview or a clip. Pictures are made smaller where they must be, never larger. */
export function encoderArguments(encoding: Encoding, platform: NodeJS.Platform): string[] {
  const { input, output, start, duration, isPreview } = encoding
  const [width, height, bitrate] = isPreview ? [1280, 720, '2M'] : [3840, 2160, '25M']
  const scale = `scale=w='min(iw,${width})':h='min(ih,${height})':force_original_aspect_ratio=decrease:force_divisible_by=2`
  const source = ['-protocol_whitelist', 'file', '-f', 'mov', '-i', input]
  return [
    ['-hide_banner', '-v', 'error', '-nostdin', '-progress', 'pipe:1'],
    ['-ss', seconds(start), ...source, '-t', seconds(duration)],
    ['-map', '0:v:0', '-map', '0:a:0?', '-map_metadata', '-1', '-map_chapters', '-1'],
    ['-vf', scale, ...videoEncoder(platform), '-pix_fmt', 'yuv420p', '-b:v', bitrate],
    ['-c:a', 'aac', '-b:a', '192k', '-movflags', '+faststart', output],
  ].flat()
}

function videoEncoder(platform: NodeJS.Platform): string[] {
  return platform === 'darwin'
    ? ['-c:v', 'h264_videotoolbox', '-allow_sw', '1']
    : ['-c:v', 'libx264', '-preset', 'veryfast']
}

/** Below a microsecond a number would be written with an exponent, which FFmpeg refuses. */
const seconds = (value: number) => (value < 1e-6 ? '0' : String(value))
