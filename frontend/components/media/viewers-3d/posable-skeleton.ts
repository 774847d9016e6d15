import { Bone, Color, MathUtils, type Object3D, Points, PointsMaterial, SkeletonHelper } from 'three'

/** Seen on clothes of any colour. */
const colour = new Color('#ffc24d')

/** The joints of a model: their names, lines that show them, and how far one of them is bent. */
export class PosableSkeleton {
  /** Each name once, as the model's maker wrote it. */
  readonly joints: readonly string[]
  private readonly bones: { bone: Bone; name: string; rest: number }[] = []
  private readonly lines: SkeletonHelper
  private readonly dots = new PointsMaterial({
    color: colour,
    size: 7,
    sizeAttenuation: false,
    depthTest: false,
    transparent: true,
    toneMapped: false,
  })

  constructor(scene: Object3D) {
    scene.traverse((part) => {
      if (!(part instanceof Bone)) return
      const name = writtenName(part) || `Joint ${this.bones.length + 1}`
      this.bones.push({ bone: part, name, rest: part.rotation.z })
    })
    this.joints = [...new Set(this.bones.map(({ name }) => name))]
    this.lines = new SkeletonHelper(scene).setColors(colour, colour)
    // The ends of the lines are the joints.
    this.lines.add(new Points(this.lines.geometry, this.dots))
    this.lines.visible = false
    scene.add(this.lines)
  }

  show(isShown: boolean): void {
    this.lines.visible = isShown
  }

  /** Bends one joint; all others return to rest. */
  pose(joint: string | undefined, degrees: number): void {
    for (const { bone, name, rest } of this.bones) {
      bone.rotation.z = rest + (name === joint ? MathUtils.degToRad(degrees) : 0)
    }
  }

  dispose(): void {
    this.lines.removeFromParent()
    this.lines.dispose()
    this.dots.dispose()
  }
}

/** The loader gives parts names that its animations understand, and keeps the written ones. */
const writtenName = ({ name, userData }: Object3D) =>
  typeof userData['name'] === 'string' ? userData['name'] : name
