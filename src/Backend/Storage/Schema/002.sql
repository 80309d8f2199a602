-- What has had its time is found without looking through everything.
create index players_by_age on players (created);
create index sessions_by_end on sessions (expires);
create index answers_by_time on answers (written);
create index challenges_by_time on challenges (sent);
create index drives_by_use on drives (used);
