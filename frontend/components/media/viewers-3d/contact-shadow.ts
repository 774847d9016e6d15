/*
 * Turns the underside of a model into a dark, blurred picture on a flat square. The model is drawn
 * once from the ground upwards by its depth, that picture is blurred back and forth between two
 * render targets, and the result becomes the transparency of a black plane. The caller adds the
 * plane to its scene, and the last render target lives as long as the plane's material.
 */
import {
  Mesh,
  MeshBasicMaterial,
  MeshDepthMaterial,
  type Object3D,
  OrthographicCamera,
  PlaneGeometry,
  Scene,
  ShaderMaterial,
  type Texture,
  UniformsUtils,
  type WebGLRenderer,
  WebGLRenderTarget,
} from 'three'
import { FullScreenQuad } from 'three/addons/postprocessing/Pass.js'
import { HorizontalBlurShader } from 'three/addons/shaders/HorizontalBlurShader.js'
import { VerticalBlurShader } from 'three/addons/shaders/VerticalBlurShader.js'

const pixels = 256
/** How far above the ground something still darkens it. */
const reach = 0.6

/** The soft shadow below a model, on the ground at `height`. The model stands still, so it is drawn once. */
export function contactShadow(renderer: WebGLRenderer, model: Object3D, height: number, width: number): Mesh {
  const seen = new WebGLRenderTarget(pixels, pixels)
  const blurred = new WebGLRenderTarget(pixels, pixels)
  // Looks straight up from the ground. With `reach` as its far end, what is higher than 0.6 is cut
  // off and casts nothing here.
  const fromBelow = new OrthographicCamera(-width / 2, width / 2, width / 2, -width / 2, 0, reach)
  fromBelow.position.y = height
  fromBelow.rotation.x = Math.PI / 2

  // An object has one parent at a time, so adding the model to the scene below takes it away from
  // this one. A model without a parent stays in that scene until the caller adds it elsewhere.
  const parent = model.parent
  const scene = new Scene()
  // What is near is bright, what is far or nowhere is black.
  scene.overrideMaterial = new MeshDepthMaterial()
  scene.add(model)
  // Sets the target back to null each time, or later drawing would land in the texture.
  const draw = (into: WebGLRenderTarget, paint: () => void) => {
    renderer.setRenderTarget(into)
    renderer.clear()
    paint()
    renderer.setRenderTarget(null)
  }
  draw(seen, () => renderer.render(scene, fromBelow))
  parent?.add(model)

  const quad = new FullScreenQuad()
  const pass = (from: Texture, into: WebGLRenderTarget, material: ShaderMaterial) => {
    material.uniforms['tDiffuse'] = { value: from }
    quad.material = material
    draw(into, () => quad.render(renderer))
    material.dispose()
  }
  // Each round blurs sideways into `blurred` and upright back into `seen`, so the result ends in
  // `seen`. The steps are 2.5/256, then 1/256 of the width: the finer second round smooths what
  // the wide one leaves uneven.
  for (const strength of [2.5, 1]) {
    const step = { value: strength / pixels }
    pass(seen.texture, blurred, blur(HorizontalBlurShader, { h: step }))
    pass(blurred.texture, seen, blur(VerticalBlurShader, { v: step }))
  }
  quad.dispose()
  blurred.dispose()

  const material = new MeshBasicMaterial({
    color: 'black',
    alphaMap: seen.texture,
    transparent: true,
    opacity: 0.35,
    depthWrite: false,
  })
  // The texture is still needed after this function returns, so its target goes only when the
  // material is disposed of.
  material.addEventListener('dispose', () => seen.dispose())
  const ground = new Mesh(new PlaneGeometry(width, width), material)
  ground.rotation.x = -Math.PI / 2
  ground.position.y = height
  // Seen from below, left is right.
  ground.scale.y = -1
  return ground
}

/**
 * The uniforms are cloned because the shader objects are shared by whoever imports them. `step`
 * comes last to replace the default step.
 */
function blur(shader: typeof HorizontalBlurShader | typeof VerticalBlurShader, step: object): ShaderMaterial {
  return new ShaderMaterial({ ...shader, uniforms: { ...UniformsUtils.clone(shader.uniforms), ...step } })
}
