import type { Gallery3dEntry } from '@/frontend/lib/records/entity-records'

/** Whether an address leads to a model or to a Gaussian splat. */
export function detect3DKind(url: string, fallback: Gallery3dEntry['kind'] = 'glb'): Gallery3dEntry['kind'] {
  if (/\.spz|\/splats\//i.test(url)) return 'splat'
  return /\.glb|\/models\//i.test(url) ? 'glb' : fallback
}
