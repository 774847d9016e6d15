/**
 * Types the one draco3d function declared here; its decoder stays unknown.
 */
declare module 'draco3d' {
  const draco: { createDecoderModule(): Promise<unknown> }
  export default draco
}
