import { rotate } from '@/frontend/lib/space/rotation'
import { plus, times, unit, type Vector } from '@/frontend/lib/space/vector'
import { type AtlasCamera, uprightRotation, verticalFov } from './atlas-camera'
import { jobIdFromSplatUrl } from './job-lineage'
import type { AtlasJob } from './set-job'

/** From where somebody looks, and at what. */
export interface SplatViewCamera {
  position: Vector
  target: Vector
  /** Degrees from top to bottom. */
  fov: number
  /** Width to height of the picture that was taken there. Of what lies beside it, the set may know nothing. */
  aspect?: number
}

/** None for a rotation that turns nowhere. */
export function atlasCameraToViewCamera(camera: AtlasCamera | undefined): SplatViewCamera | undefined {
  if (!camera) return undefined
  const [x, y, z, w] = uprightRotation(camera)
  const size = Math.hypot(x, y, z, w)
  if (size ** 2 < 0.5) return undefined
  const { position } = camera.extrinsics
  const { width, height } = camera.intrinsics
  const ahead = unit(rotate([0, 0, -1], [x / size, y / size, z / size, w / size]))
  const target = plus(position, times(ahead, 3))
  return { position, target, fov: verticalFov(camera.intrinsics), aspect: width / height }
}

/**
 * Whoever opens a built set first sees it as in the first picture that it was built from. None for other splats, and
 * where the service doesn't tell.
 */
export async function findStartCamera(
  splatUrl: string,
  readJob: (id: string) => Promise<AtlasJob | undefined>,
): Promise<SplatViewCamera | undefined> {
  const id = jobIdFromSplatUrl(splatUrl)
  if (!id) return undefined
  try {
    const job = await readJob(id)
    const source = job?.source_job_id ? await readJob(job.source_job_id) : undefined
    return atlasCameraToViewCamera(source?.output?.views?.[job?.source_frames?.[0] ?? 0]?.camera)
  } catch {
    return undefined
  }
}
