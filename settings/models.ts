/** Model identifiers that belong to a deployment's catalogue rather than to an outside provider. */

export const defaultUpscalerModel = 'tembrel/crystal-upscaler'
