/*
 * Checks the skeleton on figures made of boxes, about one unit high with their feet at height 0.
 * The table calls laySkeleton directly and compares a few joints with where they should be. The
 * last test sends a figure through rigModel, reads the written file again and works out by hand
 * where its points are seen, at rest and with a bent elbow.
 */
import { mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { Document, NodeIO } from '@gltf-transform/core'
import { Matrix4, Quaternion, Vector3 } from 'three'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { laySkeleton } from './lay-skeleton'
import { rigModel } from './rig-model'

type Box = [low: [number, number, number], high: [number, number, number]]

/**
 * Trunk, head and two legs; the arms are added by each case. The figure faces along z, so its left
 * side has positive x.
 */
const person: Box[] = [
  [
    [-0.15, 0.5, -0.1],
    [0.15, 0.83, 0.1],
  ],
  [
    [-0.08, 0.84, -0.08],
    [0.08, 1, 0.08],
  ],
  [
    [-0.13, 0, -0.06],
    [-0.03, 0.5, 0.06],
  ],
  [
    [0.03, 0, -0.06],
    [0.13, 0.5, 0.06],
  ],
]
const spreadArms: Box[] = [
  [
    [-0.5, 0.74, -0.04],
    [-0.15, 0.82, 0.04],
  ],
  [
    [0.15, 0.74, -0.04],
    [0.5, 0.82, 0.04],
  ],
]
/**
 * These touch the trunk at 0.15 and end at 0.42, below its lower edge, so they don't stand out as
 * spread ones do.
 */
const hangingArms: Box[] = [
  [
    [-0.22, 0.42, -0.04],
    [-0.15, 0.82, 0.04],
  ],
  [
    [0.15, 0.42, -0.04],
    [0.22, 0.82, 0.04],
  ],
]
/** A large head, and what a picture shows below it. */
const portrait: Box[] = [
  [
    [-0.2, 0.5, -0.2],
    [0.2, 1, 0.2],
  ],
  [
    [-0.32, 0, -0.1],
    [0.32, 0.48, 0.1],
  ],
]
/**
 * Reaches 0.4 above the head. Measured with it, the figure would be 1.4 high, yet the head is
 * still expected at 0.9.
 */
const raisedSword: Box[] = [
  [
    [-0.22, 0.4, 0],
    [-0.19, 1.4, 0.02],
  ],
]
/** Looks to the right. */
const horse: Box[] = [
  [
    [-0.6, 0.45, -0.15],
    [0.6, 0.7, 0.15],
  ],
  [
    [0.55, 0.7, -0.08],
    [0.85, 1, 0.08],
  ],
  ...[-0.6, 0.5].flatMap((x): Box[] => [
    [
      [x, 0, -0.15],
      [x + 0.1, 0.45, -0.05],
    ],
    [
      [x, 0, 0.05],
      [x + 0.1, 0.45, 0.15],
    ],
  ]),
]

/** Points throughout each box. */
function pointsOf(boxes: Box[]): Float32Array {
  // Five steps on three axes give 125 points for each box, inside it as well as on its faces.
  const steps = [0, 0.25, 0.5, 0.75, 1]
  const points = boxes.flatMap(([low, high]) =>
    steps.flatMap((x) =>
      steps.flatMap((y) =>
        steps.flatMap((z) => [x, y, z].map((share, axis) => low[axis]! + share * (high[axis]! - low[axis]!))),
      ),
    ),
  )
  return new Float32Array(points)
}

// Only the joints named in a row are compared. The horse looks along x, so its left side has
// negative z.
test.each([
  [
    'spread arms',
    [...person, ...spreadArms],
    'biped',
    { 'Left hand': [0.5, 0.78, 0], 'Right foot': [-0.08, 0, 0] },
  ],
  ['hanging arms', [...person, ...hangingArms], 'biped', { 'Left hand': [0.2, 0.46, 0], Head: [0, 0.9, 0] }],
  ['a raised sword', [...person, ...hangingArms, ...raisedSword], 'biped', { Head: [0, 0.9, 0] }],
  [
    'an upper body alone',
    portrait,
    'biped',
    { 'Left shoulder': [0.24, 0.45, 0], 'Left hand': [0.27, 0.07, 0] },
  ],
  ['four legs', horse, 'quadruped', { Head: [0.8, 0.85, 0], 'Hind left foot': [-0.5, 0, -0.1] }],
])('finds the joints of a figure with %s', (_, boxes, anatomy, expected) => {
  const skeleton = laySkeleton(pointsOf(boxes))
  expect(skeleton.anatomy).toBe(anatomy)
  for (const [name, place] of Object.entries(expected)) {
    // A missing joint counts as far away, so the distance check fails for it.
    const found = skeleton.joints.find((joint) => joint.name === name)?.place ?? [9, 9, 9]
    expect(
      new Vector3(...found).distanceTo(new Vector3(...(place as [number, number, number]))),
    ).toBeLessThan(0.08)
  }
})

let folder: string
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'tembrel-rig-'))
})
afterAll(() => rm(folder, { recursive: true }))

/** A person whose mesh hangs on a node that is moved and made larger. */
async function writePerson(points: Float32Array): Promise<string> {
  // No indices and no mode are set; the mode is then triangles, which counts as a surface.
  const document = new Document()
  const positions = document
    .createAccessor()
    .setType('VEC3')
    .setArray(points)
    .setBuffer(document.createBuffer())
  const primitive = document.createPrimitive().setAttribute('POSITION', positions)
  const node = document.createNode('Body').setMesh(document.createMesh().addPrimitive(primitive))
  // No default scene is chosen, so rigModel has to fall back on the first one.
  document.createScene().addChild(node.setTranslation([3, 1, 0]).setScale([2, 2, 2]))
  const path = join(folder, 'person.glb')
  await writeFile(path, await new NodeIO().writeBinary(document))
  return path
}

test('a rigged model stands as it stood, and a bent elbow moves the forearm alone, to the front', async () => {
  const points = pointsOf([...person, ...spreadArms])
  const path = join(folder, 'rigged.glb')
  expect(await rigModel({ model: await writePerson(points), path })).toEqual({ anatomy: 'biped' })

  const root = (await new NodeIO().read(path)).getRoot()
  const [skin] = root.listSkins()
  const [primitive] = root.listMeshes()[0]?.listPrimitives() ?? []
  const elbow = skin?.listJoints().find((joint) => joint.getName() === 'Left elbow')
  /** Where a point is seen, as the format says. */
  const seen = (index: number) => {
    // Relies on the written file keeping the points in their order.
    const point = new Vector3().fromArray(points, index * 3)
    const at = new Vector3()
    const joints = primitive?.getAttribute('JOINTS_0')?.getElement(index, []) ?? []
    const weights = primitive?.getAttribute('WEIGHTS_0')?.getElement(index, []) ?? []
    joints.forEach((joint, place) => {
      // The node's own move and scale are left out, as glTF asks for a skinned mesh. They must
      // come back through the inverse bind matrices.
      const world = new Matrix4().fromArray(skin?.listJoints()[joint]?.getWorldMatrix() ?? [])
      const rest = new Matrix4().fromArray(skin?.getInverseBindMatrices()?.getElement(joint, []) ?? [])
      at.addScaledVector(point.clone().applyMatrix4(rest).applyMatrix4(world), weights[place] ?? 0)
    })
    return at
  }
  const all = [...Array(points.length / 3).keys()]
  // Has to be taken before the elbow is bent, as the joints are read anew at each call.
  const before = all.map(seen)
  // Keeps the numbers of the points that strayed, so a failure shows which. The corner at 0.5,
  // 0.82, 0.04 should be seen at 4, 2.64, 0.08.
  const wrong = all.filter((index) => {
    const stood = new Vector3()
      .fromArray(points, index * 3)
      .multiplyScalar(2)
      .add(new Vector3(3, 1, 0))
    return stood.distanceTo(before[index]!) > 1e-4
  })
  expect(wrong).toEqual([])

  // Around its own z axis, as the Studio bends joints.
  const bent = new Quaternion(...(elbow?.getRotation() ?? [])).multiply(
    new Quaternion().setFromAxisAngle(new Vector3(0, 0, 1), Math.PI / 2),
  )
  // World matrices follow from the parents, so the joints below the elbow turn with it.
  elbow?.setRotation([bent.x, bent.y, bent.z, bent.w])
  const moved = all.filter((index) => seen(index).distanceTo(before[index]!) > 0.1)
  const across = moved.map((index) => points[index * 3]!)
  // Along the left arm the points lie at 0.15, 0.2375, 0.325, 0.4125 and 0.5. The first that may
  // move is therefore at 0.325, and the tip of the hand must move.
  expect([Math.min(...across) > 0.25, Math.max(...across)]).toEqual([true, 0.5])
  // At rest no point lies further forward than 0.4, at the front of the trunk and head being 0.2,
  // so the forearm must have swung towards the front.
  expect(Math.max(...moved.map((index) => seen(index).z))).toBeGreaterThan(0.3)
})
