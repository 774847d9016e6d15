/** Model identifiers and files that belong to a deployment's catalogue rather than to an outside provider. */

export const defaultUpscalerModel = 'tembrel/crystal-upscaler'

/** The trained weights behind the looks that a clip can take on. */
export const lookWeights = {
  studio1939: 'https://models.tembrel.example/looks/studio-1939.safetensors',
  vh5tape: 'https://models.tembrel.example/looks/vh5tape.safetensors',
  realismPeople: 'https://models.tembrel.example/looks/realism-people.safetensors',
}
