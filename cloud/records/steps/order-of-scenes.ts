/** Compositions know in which order their movie's scenes stood. Of older ones, nobody can tell any more. */
export const orderOfScenes = `
  UPDATE records SET data = json_set(data, '$.scenes', json((
    SELECT json_group_array(id) FROM (
      SELECT scene.id FROM records AS scene
      WHERE scene.parent_id = records.parent_id AND scene.kind = 'scene' ORDER BY scene.position
    )
  ))) WHERE kind = 'composition';
`
