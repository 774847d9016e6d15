import {
  Color,
  type Object3D,
  PerspectiveCamera,
  type Scene,
  SRGBColorSpace,
  type WebGLRenderer,
  WebGLRenderTarget,
} from 'three'
import { text } from '@/frontend/lib/language/text'
import { createCanvas } from '@/frontend/lib/media/canvas'
import type { AtlasCamera } from '@/frontend/lib/sets/building/atlas-camera'
import type { LayoutRenderedView } from '@/frontend/lib/sets/building/set-job-request'
import { depthMaterial, farthestDepth, nearestDepth } from './depth-material'
import { applyAtlasCamera } from './layout-camera'

/** What the cameras of a layout see. */
export interface PreparedLayoutViews {
  /** How far off all is, for the job. */
  views: LayoutRenderedView[]
  /** The same in colour, for the person. */
  previews: string[]
}

interface LayoutStudio {
  renderer: WebGLRenderer
  scene: Scene
  /** What only helps people. */
  guides: Object3D
}

const backdrop = new Color('#111114')
const nothing = new Color('black')

/** Takes two pictures with each camera, as large as it says. The view can be drawn meanwhile. */
export async function prepareViews(
  { renderer, scene, guides }: LayoutStudio,
  cameras: readonly AtlasCamera[],
): Promise<PreparedLayoutViews> {
  const camera = new PerspectiveCamera(55, 16 / 9, nearestDepth, farthestDepth)
  // What lies at the edge of two depths is one or the other, and nothing between them.
  const colors = pictureLikeScreen()
  const depths = new WebGLRenderTarget(1, 1)
  const material = depthMaterial()

  const draw = (target: WebGLRenderTarget, background: Color, override: typeof material | null) => {
    const { background: former } = scene
    const hadGuides = guides.visible
    Object.assign(scene, { background, overrideMaterial: override })
    guides.visible = false
    renderer.setRenderTarget(target)
    try {
      renderer.render(scene, camera)
    } finally {
      renderer.setRenderTarget(null)
      Object.assign(scene, { background: former, overrideMaterial: null })
      guides.visible = hadGuides
    }
  }

  const prepared: PreparedLayoutViews = { views: [], previews: [] }
  try {
    for (const atlas of cameras) {
      const { width, height } = atlas.intrinsics
      applyAtlasCamera(camera, atlas)
      for (const target of [colors, depths]) target.setSize(width, height)
      draw(colors, backdrop, null)
      draw(depths, nothing, material)
      prepared.previews.push(await pictureOf(renderer, colors))
      const depth_png = await pictureOf(renderer, depths)
      prepared.views.push({ camera: atlas, depth_png, z_min: nearestDepth, z_max: farthestDepth })
    }
  } finally {
    for (const used of [colors, depths, material]) used.dispose()
  }
  return prepared
}

/**
 * Colours are converted while they are drawn, as on the screen. A picture that converts them by itself takes three times
 * as long without a graphics card. The engine converts only for the screen and for headsets, so this one is marked as
 * theirs.
 */
function pictureLikeScreen(): WebGLRenderTarget {
  const options = { colorSpace: SRGBColorSpace, internalFormat: 'RGBA8', samples: 4 } as const
  return Object.assign(new WebGLRenderTarget(1, 1, options), { isXRRenderTarget: true })
}

async function pictureOf(renderer: WebGLRenderer, target: WebGLRenderTarget): Promise<string> {
  const { width, height } = target
  const bytes = new Uint8Array(width * height * 4)
  await renderer.readRenderTargetPixelsAsync(target, 0, 0, width, height, bytes)
  const canvas = createCanvas(width, height)
  const surface = canvas.getContext('2d')
  // Lost graphics give empty pictures, and sometimes no error.
  if (!surface || renderer.getContext().isContextLost()) {
    throw new Error(text('Could not prepare camera views.'))
  }
  const picture = surface.createImageData(width, height)
  const row = width * 4
  // The graphics begin with the lowest row.
  for (let y = 0; y < height; y++) {
    picture.data.set(bytes.subarray((height - 1 - y) * row, (height - y) * row), y * row)
  }
  surface.putImageData(picture, 0, 0)
  return canvas.toDataURL('image/png')
}
