/** Softens a picture of three numbers a point; two passes look round. Points that weigh nothing take no part. */
export function blurred(
  colours: Float32Array,
  width: number,
  height: number,
  radius: number,
  weights?: Float32Array,
): Float32Array {
  const count = width * height
  let from = new Float32Array(count * 4)
  for (let index = 0; index < count; index++) {
    const weight = weights ? weights[index]! : 1
    // Each colour is multiplied by its weight, which travels along as a fourth number, so points
    // of weight 0 add nothing to their neighbours.
    for (let part = 0; part < 3; part++) from[index * 4 + part] = colours[index * 3 + part]! * weight
    from[index * 4 + 3] = weight
  }
  const size = Math.max(1, Math.round(radius))
  for (let pass = 0; pass < 2; pass++) {
    from = boxes(from, width, height, size, 4, width * 4)
    from = boxes(from, height, width, size, width * 4, 4)
  }
  const result = new Float32Array(count * 3)
  for (let index = 0; index < count; index++) {
    // Dividing by the softened weight restores the brightness: 0.8 at weight 1 averaged with a
    // point of weight 0 gives 0.4 and 0.5, so 0.8 again. A weight of 0 is replaced by 1 to avoid
    // NaN.
    const weight = from[index * 4 + 3]! || 1
    for (let part = 0; part < 3; part++) result[index * 3 + part] = from[index * 4 + part]! / weight
  }
  return result
}

/**
 * Keeps a running sum of up to `size` places on either side, so a larger radius costs no more per
 * place. Swapping `step` and `stride` turns rows into columns. At the edges it divides by the
 * places really inside: with size 1, the first of five averages two, the third three.
 */
function boxes(
  from: Float32Array,
  length: number,
  lines: number,
  size: number,
  step: number,
  stride: number,
): Float32Array<ArrayBuffer> {
  const to = new Float32Array(from.length)
  for (let line = 0; line < lines; line++) {
    for (let part = 0; part < 4; part++) {
      const start = line * stride + part
      let sum = 0
      for (let place = 0; place < Math.min(size, length); place++) sum += from[start + place * step]!
      let inside = Math.min(size, length)
      for (let place = 0; place < length; place++) {
        if (place + size < length) {
          sum += from[start + (place + size) * step]!
          inside++
        }
        if (place - size - 1 >= 0) {
          sum -= from[start + (place - size - 1) * step]!
          inside--
        }
        to[start + place * step] = sum / inside
      }
    }
  }
  return to
}
