-- The missions that a player is fighting, who may have several games open.
ALTER TABLE run RENAME TO old_run;
CREATE TABLE run (
  player INTEGER NOT NULL REFERENCES player,
  mission INTEGER NOT NULL,
  heroes TEXT NOT NULL,
  started_at INTEGER NOT NULL,
  PRIMARY KEY (player, mission)
) STRICT, WITHOUT ROWID;
INSERT INTO run SELECT player, mission, heroes, started_at FROM old_run;
DROP TABLE old_run;
