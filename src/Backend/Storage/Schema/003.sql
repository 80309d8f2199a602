-- Who holds levels of the league is counted from this alone.
create index slots_of_league on slots (player, level, written, pool) where pool like 'League/%' and player is not null;
