global using match3.rules.board;
global using match3.rules.turn;
global using BoosterType = model.content.boosters.TYPE;
