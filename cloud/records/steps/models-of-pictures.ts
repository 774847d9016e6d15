/** Models that were made of a picture counted as versions of it, and couldn't be rigged. */
export const modelsOfPictures = `
  UPDATE media_assets SET parent_id = NULL
  WHERE type = 'model_3d' AND parent_id IN (SELECT id FROM media_assets WHERE type <> 'model_3d');
`
