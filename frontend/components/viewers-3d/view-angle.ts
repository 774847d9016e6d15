/** The angle from top to bottom, in degrees, at which a narrow view shows no less to the sides than a square one. */
export function viewAngle(angle: number, aspect: number): number {
  const half = Math.tan((angle * Math.PI) / 360) / Math.min(aspect, 1)
  return (Math.atan(half) * 360) / Math.PI
}
