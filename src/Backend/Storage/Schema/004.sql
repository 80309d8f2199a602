-- A friend who came without being asked, and with whom the player has done nothing yet.
alter table friends add column is_stranger boolean not null default false;
