-- Times are milliseconds since 1970. A released script never changes: what comes later stands in the next one.
CREATE TABLE meta (
  name TEXT PRIMARY KEY,
  value TEXT NOT NULL
) STRICT, WITHOUT ROWID;

CREATE TABLE player (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  device_hash BLOB UNIQUE,
  public_id TEXT NOT NULL UNIQUE,
  name TEXT NOT NULL,
  name_key TEXT NOT NULL UNIQUE,
  name_is_free INTEGER NOT NULL DEFAULT 1,
  exp INTEGER NOT NULL DEFAULT 0 CHECK (exp >= 0),
  energy INTEGER NOT NULL CHECK (energy >= 0),
  energy_at INTEGER NOT NULL,
  flow_version INTEGER NOT NULL DEFAULT 0,
  checkpoint TEXT NOT NULL DEFAULT '',
  lessons_done INTEGER NOT NULL DEFAULT 0,
  places INTEGER NOT NULL,
  created_at INTEGER NOT NULL,
  seen_at INTEGER NOT NULL
) STRICT;

CREATE TABLE token (
  hash BLOB PRIMARY KEY,
  player INTEGER NOT NULL REFERENCES player,
  made_at INTEGER NOT NULL
) STRICT, WITHOUT ROWID;

-- Answers to requests that changed something, for clients that didn't hear them.
CREATE TABLE answer (
  player INTEGER NOT NULL REFERENCES player,
  request TEXT NOT NULL,
  made_at INTEGER NOT NULL,
  data BLOB NOT NULL,
  PRIMARY KEY (player, request)
) STRICT, WITHOUT ROWID;

CREATE TABLE item (
  player INTEGER NOT NULL REFERENCES player,
  item INTEGER NOT NULL,
  num INTEGER NOT NULL CHECK (num >= 0),
  PRIMARY KEY (player, item)
) STRICT, WITHOUT ROWID;

CREATE TABLE hero (
  player INTEGER NOT NULL REFERENCES player,
  hero INTEGER NOT NULL,
  exp INTEGER NOT NULL DEFAULT 0,
  rank INTEGER NOT NULL,
  PRIMARY KEY (player, hero)
) STRICT, WITHOUT ROWID;

-- Ways of skills above level 0.
CREATE TABLE hero_mod (
  player INTEGER NOT NULL REFERENCES player,
  mod INTEGER NOT NULL,
  level INTEGER NOT NULL,
  PRIMARY KEY (player, mod)
) STRICT, WITHOUT ROWID;

-- The way that each skill is used in.
CREATE TABLE hero_skill (
  player INTEGER NOT NULL REFERENCES player,
  skill_group INTEGER NOT NULL,
  mod INTEGER NOT NULL,
  PRIMARY KEY (player, skill_group)
) STRICT, WITHOUT ROWID;

-- Pieces above level 0.
CREATE TABLE hero_gear (
  player INTEGER NOT NULL REFERENCES player,
  gear INTEGER NOT NULL,
  level INTEGER NOT NULL,
  PRIMARY KEY (player, gear)
) STRICT, WITHOUT ROWID;

CREATE TABLE team (
  player INTEGER NOT NULL REFERENCES player,
  idx INTEGER NOT NULL,
  hero1 INTEGER NOT NULL,
  hero2 INTEGER NOT NULL,
  hero3 INTEGER NOT NULL,
  PRIMARY KEY (player, idx)
) STRICT, WITHOUT ROWID;

-- The best result of each mission, and the foes of the last win that was fought.
CREATE TABLE mission (
  player INTEGER NOT NULL REFERENCES player,
  mission INTEGER NOT NULL,
  eval INTEGER NOT NULL,
  kills INTEGER NOT NULL,
  PRIMARY KEY (player, mission)
) STRICT, WITHOUT ROWID;

-- The one mission that a player is fighting.
CREATE TABLE run (
  player INTEGER PRIMARY KEY REFERENCES player,
  mission INTEGER NOT NULL,
  heroes TEXT NOT NULL,
  started_at INTEGER NOT NULL
) STRICT;

-- The period is a day, a week, or empty for ever.
CREATE TABLE counter (
  player INTEGER NOT NULL REFERENCES player,
  name TEXT NOT NULL,
  period TEXT NOT NULL,
  num INTEGER NOT NULL,
  raised_at INTEGER NOT NULL,
  PRIMARY KEY (player, name, period)
) STRICT, WITHOUT ROWID;

CREATE TABLE claim (
  player INTEGER NOT NULL REFERENCES player,
  kind TEXT NOT NULL,
  id INTEGER NOT NULL,
  period TEXT NOT NULL,
  PRIMARY KEY (player, kind, id, period)
) STRICT, WITHOUT ROWID;

CREATE TABLE bonus (
  player INTEGER NOT NULL REFERENCES player,
  campaign INTEGER NOT NULL,
  idx INTEGER NOT NULL,
  claimed_on TEXT NOT NULL,
  PRIMARY KEY (player, campaign)
) STRICT, WITHOUT ROWID;

CREATE TABLE gift (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  player INTEGER NOT NULL REFERENCES player,
  item INTEGER NOT NULL,
  num INTEGER NOT NULL CHECK (num > 0),
  created_at INTEGER NOT NULL,
  expires_at INTEGER,
  claimed_at INTEGER
) STRICT;
CREATE INDEX gift_of_player ON gift (player, id);

-- One row for each direction. Waiting points were sent by the other and not yet taken.
CREATE TABLE friend (
  player INTEGER NOT NULL REFERENCES player,
  other INTEGER NOT NULL REFERENCES player,
  sent_at INTEGER NOT NULL DEFAULT 0,
  waiting INTEGER NOT NULL DEFAULT 0,
  taken_at INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY (player, other)
) STRICT, WITHOUT ROWID;

CREATE TABLE friend_request (
  asker INTEGER NOT NULL REFERENCES player,
  asked INTEGER NOT NULL REFERENCES player,
  made_at INTEGER NOT NULL,
  PRIMARY KEY (asker, asked)
) STRICT, WITHOUT ROWID;
CREATE INDEX friend_request_to ON friend_request (asked);

CREATE TABLE match_result (
  match TEXT NOT NULL,
  player INTEGER NOT NULL REFERENCES player,
  mission INTEGER NOT NULL,
  eval INTEGER NOT NULL,
  exp INTEGER NOT NULL,
  hero_exp INTEGER NOT NULL,
  loot TEXT NOT NULL,
  PRIMARY KEY (match, player)
) STRICT, WITHOUT ROWID;

CREATE TABLE payment (
  order_id TEXT PRIMARY KEY,
  player INTEGER NOT NULL REFERENCES player,
  product TEXT NOT NULL,
  at INTEGER NOT NULL
) STRICT, WITHOUT ROWID;
