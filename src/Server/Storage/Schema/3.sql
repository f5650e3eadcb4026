-- What players have paid for battles that aren't over: hosts energy, and whoever gets up diamonds.
ALTER TABLE fee RENAME TO old_fee;
CREATE TABLE fee (
  match TEXT NOT NULL,
  player INTEGER NOT NULL REFERENCES player,
  item INTEGER NOT NULL,
  num INTEGER NOT NULL,
  PRIMARY KEY (match, player, item)
) STRICT, WITHOUT ROWID;
INSERT INTO fee SELECT match, player, 1500001, energy FROM old_fee;
DROP TABLE old_fee;
