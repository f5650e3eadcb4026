-- What hosts have paid for battles that aren't over.
CREATE TABLE fee (
  match TEXT PRIMARY KEY,
  player INTEGER NOT NULL REFERENCES player,
  energy INTEGER NOT NULL
) STRICT, WITHOUT ROWID;
