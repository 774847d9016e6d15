import { DoubleSide, ShaderMaterial } from 'three'

/** Units of the layout. What is nearer or further off looks like these. */
export const nearestDepth = 0.05
export const farthestDepth = 200

/** Draws how far off everything is: white is near, by the logarithm, and only nothing at all is black. */
export const depthMaterial = () =>
  new ShaderMaterial({
    side: DoubleSide,
    uniforms: { near: { value: nearestDepth }, far: { value: farthestDepth } },
    vertexShader: `
      #include <common>
      #include <morphtarget_pars_vertex>
      #include <skinning_pars_vertex>
      varying float depth;
      void main() {
        #include <begin_vertex>
        #include <morphinstance_vertex>
        #include <morphtarget_vertex>
        #include <skinbase_vertex>
        #include <skinning_vertex>
        #include <project_vertex>
        depth = -mvPosition.z;
      }`,
    fragmentShader: `
      uniform float near;
      uniform float far;
      varying float depth;
      void main() {
        float nearness = 1.0 - log(max(depth, near) / near) / log(far / near);
        gl_FragColor = vec4(vec3(clamp(nearness, 1.0 / 255.0, 1.0)), 1.0);
      }`,
  })
