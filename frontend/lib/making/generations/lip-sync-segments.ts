/** What one face says, and when. */
export interface LipSyncSegment {
  character_id: string
  /** Seconds. */
  start_time: number
  end_time: number
  /** Spoken where there is no sound. */
  text: string
  audio_file: string
  /** The face that was found in the film. */
  face_id?: number
}

/**
 * Copies each segment with these five fields only, so a `face_id` on the input does not come along
 * and the input objects stay as they were.
 */
export function createSegmentsFromScript(segments: readonly LipSyncSegment[]): LipSyncSegment[] {
  return segments.map(({ character_id, start_time, end_time, text, audio_file }) => ({
    character_id,
    start_time,
    end_time,
    text,
    audio_file,
  }))
}

/**
 * A missing list counts as an empty one, and that alone is an error: `valid` is false with a
 * single message.
 */
export function validateSegments(segments: readonly Partial<LipSyncSegment>[] = []) {
  const errors = segments.length > 0 ? segments.flatMap(problemsOf) : ['At least one segment is required']
  return { valid: errors.length === 0, errors }
}

/**
 * `flatMap` hands over the index as `place`, so messages count from 0: the first segment is
 * "Segment 0".
 */
function problemsOf(segment: Partial<LipSyncSegment>, place: number): string[] {
  // Missing times count as 0, so a segment without `end_time` fails the check that it ends after
  // its start.
  const { character_id, start_time = 0, end_time = 0, text, audio_file } = segment
  return [
    !character_id && 'character_id is required',
    start_time < 0 && 'start_time must be >= 0',
    end_time <= start_time && 'end_time must be > start_time',
    !text && !audio_file && 'either text or audio_file is required',
  ].flatMap((problem) => (problem ? [`Segment ${place}: ${problem}`] : []))
}

/** In seconds, as are all lengths here. */
export const calculateTotalDuration = (segments: readonly LipSyncSegment[]) =>
  Math.max(0, ...segments.map(({ end_time }) => end_time))

/**
 * A minute for the job and half a minute per segment: three segments give 150.
 */
export const estimateProcessingTime = (segments: readonly LipSyncSegment[]) => 60 + 30 * segments.length
