-- What has had its time is found without looking through everything.
create index players_by_age on players (created);
create index sessions_by_end on sessions (expires);
create index answers_by_time on answers (written);
create index challenges_by_time on challenges (sent);
create index drives_by_use on drives (used);

-- What somebody has longest is found at once, and has to go when it is too much.
drop index sessions_of_player;
create index sessions_of_player on sessions (player, expires);
drop index drives_of_player;
create index drives_of_player on drives (player, used);
drop index slots_of_player;
create index slots_of_player on slots (player, written);
create index answers_of_player on answers (player, written);

-- Who was removed from a player's friends and can't come back alone.
create table removed (
    player text not null references players on delete cascade,
    friend text not null references players on delete cascade,
    primary key (player, friend)
);
create index removed_of_friend on removed (friend);

-- Everybody who asks for a code has one of their own. It lasts for minutes, so none of the old ones is missed.
drop table codes;
create table codes (
    mail text not null,
    asker text not null,
    hash text not null,
    sent bigint not null,
    primary key (mail, asker)
);
create index codes_by_time on codes (sent);
