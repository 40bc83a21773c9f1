global using BoosterType = model.content.boosters.TYPE;
